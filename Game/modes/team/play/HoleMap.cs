using System.Numerics;

namespace Plumefrolic;

/// <summary>A hole seen from above, lying on its side with the tee on the left, and markers on it.</summary>
public sealed class HoleMap : Component
{
    public Image m_Picture;
    public UIRect m_HoleFlag;

    /// <summary>The card in the upper left corner that names the hole.</summary>
    public UIRect m_Card;

    /// <summary>If the tee is higher than this fraction of the map, the card would cover it and is placed lower.</summary>
    const float MaxTeeHeight = 0.68f, LowerCardHeight = 0.34f;

    CameraData view = new();

    public void Show(Hole hole, Vector3 tee, Vector3 cup)
    {
        UIUtil.ChangeSprite(PathData.IMAGE_MINIMAP_PATH, hole.mMiniMapImg, m_Picture);
        view = CourseCollisionDataManager.Instance.LoadCameraData(hole.mSceneName) ?? new CameraData();
        SetPosition(m_HoleFlag, ToMapPosition(cup));
        SetPosition(m_Card, new Vector2(0f, ToMapPosition(tee).Y > MaxTeeHeight ? LowerCardHeight : 1f));
    }

    /// <summary>The position of a point on the map, as a fraction of its size from the lower left corner.</summary>
    public Vector2 ToMapPosition(Vector3 point)
    {
        Vector3 viewPosition = Vector3.Transform(point - view.m_CameraMatrix.GetPosition(),
            Quaternion.Inverse(view.m_CameraMatrix.GetRotation()));
        return new Vector2(0.5f + viewPosition.Y / view.SnapShotCameraRect.Y, 0.5f - viewPosition.X / view.SnapShotCameraRect.X);
    }

    public static void SetPosition(UIRect marker, Vector2 fraction) => marker.AnchorMin = marker.AnchorMax = fraction;
}
