namespace Plumefrolic;

/// <summary>The first scene of a run, while the game gets ready.</summary>
public sealed class SceneGameTitle() : SceneBase("GameTitle")
{
    /// <summary>
    /// Registers the data that only reacts to the game's events. It is done here, because the scene's own enter needs a previous scene, and
    /// this is always the first one.
    /// </summary>
    public override void OnEnter(State? oldState)
    {
        base.OnEnter(oldState);
        MessageQueue.RegisterHandler(nameof(DirectingManager), DirectingManager.Instance);
        MessageQueue.RegisterHandler(nameof(ShakeCameraManager), ShakeCameraManager.Instance);
        MessageQueue.RegisterHandler(nameof(CPlayerManager), typeof(CPlayerManager));
    }
}
