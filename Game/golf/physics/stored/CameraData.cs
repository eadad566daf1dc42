using System.Numerics;

namespace Q4;

/// <summary>
/// The camera that matches a hole's map, used to find places of the course on the map. The fields have the order of the file.
/// </summary>
public sealed class CameraData
{
    public Matrix m_CameraMatrix = new();
    public bool m_orthographic;
    public float m_orthographicSize;

    /// <summary>The part of the picture that it fills: x, y, width, height.</summary>
    public float[] m_rect = new float[4];
    public float m_NearClipPlane;
    public float m_farClipPlane;
    public float m_fieldOfView;

    /// <summary>The area covered by the map, in metres.</summary>
    public Vector2 SnapShotCameraRect;

    public void SetCamera(Camera camera)
    {
        m_CameraMatrix.ApplyTo(camera.Transform);
        (camera.Orthographic, camera.OrthographicSize) = (m_orthographic, m_orthographicSize);
        camera.Viewport = new Area(m_rect[0], m_rect[1], m_rect[2], m_rect[3]);
        (camera.Near, camera.Far, camera.FieldOfView) = (m_NearClipPlane, m_farClipPlane, m_fieldOfView);
    }
}
