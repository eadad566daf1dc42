namespace Plumefrolic;

/// <summary>The first scene of a run, while the game gets ready.</summary>
public sealed class SceneGameTitle() : SceneBase("GameTitle")
{
    protected override void OnEnter(SceneBase oldScene)
    {
        Listen(DirectingManager.Instance);
        Listen(ShakeCameraManager.Instance);
        MessageQueue.UnRegisterHandler(nameof(CPlayerManager), typeof(CPlayerManager));
        MessageQueue.RegisterHandler(nameof(CPlayerManager), typeof(CPlayerManager));
    }

    /// <summary>For data that knows the game only by its events.</summary>
    static void Listen(object manager)
    {
        MessageQueue.UnRegisterHandler(manager.GetType().Name, manager);
        MessageQueue.RegisterHandler(manager.GetType().Name, manager);
    }
}
