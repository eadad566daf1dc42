namespace Plumefrolic;

/// <summary>Lets data files shake the camera: any event does it.</summary>
public sealed class ShakeCameraManager : Singleton<ShakeCameraManager>
{
    public bool OnEvent(string strID, MessageParam[] param)
    {
        foreach (CameraShake shake in Scenes.FindAll<CameraShake>()) shake.Shake();
        return true;
    }
}
