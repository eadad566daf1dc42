namespace Plumefrolic;

/// <summary>Creates the sound manager in the first scene that needs it.</summary>
public sealed class SoundManagerChecker : Component
{
    protected override void OnCreated()
    {
        if (SoundManager.Instance is null) new SceneObject(nameof(SoundManager)).Add<SoundManager>();
    }
}
