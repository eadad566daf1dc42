namespace Plumefrolic;

/// <summary>The results of a story round, which the player is told in the story menu.</summary>
public sealed record StoryNews
{
    /// <summary>The rewards for the first round of a chapter.</summary>
    public IReadOnlyList<ITEM_INFO> ChapterRewards { get; init; } = [];

    /// <summary>The act whose last task was done; <see cref="Act.NULL"/> if there are tasks left.</summary>
    public Act Completed { get; init; } = Act.NULL;
}
