namespace Plumefrolic;

/// <summary>The first scene of a run, while the game gets ready.</summary>
public sealed class SceneGameTitle() : SceneBase("GameTitle")
{
    /// <summary>
    /// For data that knows the game only by its events. Nobody comes here from another scene, which the scene's own enter would wait for.
    /// </summary>
    public override void OnEnter(State? oldState)
    {
        base.OnEnter(oldState);
        MessageQueue.RegisterHandler(nameof(DirectingManager), DirectingManager.Instance);
        MessageQueue.RegisterHandler(nameof(ShakeCameraManager), ShakeCameraManager.Instance);
        MessageQueue.RegisterHandler(nameof(CPlayerManager), typeof(CPlayerManager));
    }
}
