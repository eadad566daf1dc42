namespace Plumefrolic;

/// <summary>Something that opens when enough golfers have reached a level.</summary>
interface ICampusUnlockCondition
{
    int RequiredLevel { get; }

    int RequiredGolferCount { get; }

    /// <summary>The number of golfers who have reached the level.</summary>
    int ReachedGolferCount => CharacterSlotManager.Instance.GetAllHaveCharacter().Values.Count(golfer => golfer.level >= RequiredLevel);

    bool IsReached => RequiredLevel < 1 || ReachedGolferCount >= Math.Max(RequiredGolferCount, 1);
}
