namespace Plumefrolic;

/// <summary>The first scene of a run, while the game gets ready.</summary>
public sealed class SceneGameTitle() : SceneBase("GameTitle")
{
    protected override void OnEnter(SceneBase oldScene) { }
}
