namespace Plumefrolic;

/// <summary>The lessons in the options' help: all that are available to the player.</summary>
public sealed class HelpScript
{
    public IReadOnlyList<HelpData> helpDataList { get; } = [.. Story.tutorialActList
        .Where(static act => act.CheckEntryPossibleStage()).Select(static act => new HelpData(act.mID, act.mStageName))];
}
