namespace Plumefrolic;

/// <summary>The text on a page of a scene, and how much of it has been typed.</summary>
/// <param name="Speaker">The character and the side, such as "D01_L"; empty for a text without a speaker.</param>
public sealed record ScenarioPage(string Speaker, string Text)
{
    const float SecondsPerLetter = 0.02f;

    readonly int length = Q4TextForEpisode.CalTextLength(Text);
    float time;

    public int CurrentTextLength => Math.Min((int)(time / SecondsPerLetter), length);

    /// <summary>Whether the text is complete, so that the player can turn the page.</summary>
    public bool IsWaitingForTap => CurrentTextLength >= length;

    public void Type(float seconds) => time += seconds;

    public void ShowAll() => time = (length + 1) * SecondsPerLetter;
}
