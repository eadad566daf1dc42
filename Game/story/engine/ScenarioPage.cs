namespace Plumefrolic;

/// <summary>What is being said on the page of a scene, and how much of it has been typed.</summary>
/// <param name="Speaker">A place as in "D01_L"; empty where nobody says it.</param>
public sealed record ScenarioPage(string Speaker, string Text)
{
    const float SecondsPerLetter = 0.02f;

    readonly int length = Q4TextForEpisode.CalTextLength(Text);
    float time;

    public int CurrentTextLength => Math.Min((int)(time / SecondsPerLetter), length);

    /// <summary>All is there: the player may turn the page.</summary>
    public bool IsWaitingForTap => CurrentTextLength >= length;

    public void Type(float seconds) => time += seconds;

    public void ShowAll() => time = (length + 1) * SecondsPerLetter;
}
