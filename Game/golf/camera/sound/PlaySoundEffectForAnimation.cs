namespace Plumefrolic;

/// <summary>Lets a movement play an effect at one of its moments.</summary>
public sealed class PlaySoundEffectForAnimation : Component
{
    public string name = "";

    public void PlaySoundEffect() => SoundManager.Instance?.PlayGameSE(name, 1f);
}
