namespace Plumefrolic;

/// <summary>Plays a sound effect at a certain time of an animation.</summary>
public sealed class PlaySoundEffectForAnimation : Component
{
    public string name = "";

    public void PlaySoundEffect() => SoundManager.Instance?.PlayGameSE(name, 1f);
}
