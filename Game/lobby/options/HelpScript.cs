namespace Plumefrolic;

/// <summary>What the options' help offers: all lessons that the player can have.</summary>
public sealed class HelpScript
{
    public IReadOnlyList<HelpData> helpDataList { get; } = [.. Story.tutorialActList
        .Where(static act => act.CheckEntryPossibleStage()).Select(static act => new HelpData(act.mID, act.mStageName))];
}
