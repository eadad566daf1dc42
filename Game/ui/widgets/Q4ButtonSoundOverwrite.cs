namespace Plumefrolic;

/// <summary>Gives a button or toggle its own sound.</summary>
public sealed class Q4ButtonSoundOverwrite : Component
{
    public string soundName = "";

    public string SoundName { get => soundName; set => soundName = value; }
}
