namespace Plumefrolic;

/// <summary>Lets data shake the eye: any event will do.</summary>
public sealed class ShakeCameraManager : Singleton<ShakeCameraManager>
{
    public bool OnEvent(string strID, MessageParam[] param)
    {
        foreach (CameraShake shake in Scenes.FindAll<CameraShake>()) shake.Shake();
        return true;
    }
}
