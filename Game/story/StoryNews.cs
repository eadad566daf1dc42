namespace Plumefrolic;

/// <summary>What a round of the story has come to. The player is told so among the chapters.</summary>
public sealed record StoryNews
{
    /// <summary>What the first round of a chapter has brought.</summary>
    public IReadOnlyList<ITEM_INFO> Brought { get; init; } = [];

    /// <summary>The act whose last task has been done; <see cref="Act.NULL"/> if some are left.</summary>
    public Act Completed { get; init; } = Act.NULL;
}
