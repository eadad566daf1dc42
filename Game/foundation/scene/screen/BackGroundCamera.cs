namespace Plumefrolic;

/// <summary>Clears the screen to black behind everything else while the menus are closed on the way back to the login.</summary>
public sealed class BackGroundCamera : Singleton<BackGroundCamera>
{
    SceneObject m_CameraObject = null!;

    protected override void OnInstance()
    {
        m_CameraObject = new SceneObject("BackGroundSolidCamera") { Active = false };
        Camera camera = m_CameraObject.Add<Camera>();
        (camera.Depth, camera.Clear, camera.Background, camera.CullingMask) = (-100, CameraClear.Color, Color.Black, 0);
        DontDestroyOnLoadManager.DontDestroyOnLoad(m_CameraObject);
    }

    public void SetCameraEnable(bool enable) => m_CameraObject.SetNullableActive(enable);
}
