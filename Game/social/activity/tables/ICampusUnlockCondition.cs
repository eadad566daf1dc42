namespace Plumefrolic;

/// <summary>Something that opens when enough golfers have reached a level.</summary>
interface ICampusUnlockCondition
{
    int Level { get; }

    int Golfers { get; }

    /// <summary>The number of golfers who have reached the level.</summary>
    int Reached => CharacterSlotManager.Instance.GetAllHaveCharacter().Values.Count(golfer => golfer.level >= Level);

    bool IsReached => Level < 1 || Reached >= Math.Max(Golfers, 1);
}
