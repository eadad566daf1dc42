namespace Plumefrolic;

/// <summary>Opens when so many golfers have reached a level.</summary>
interface ICampusOpening
{
    int Level { get; }

    int Golfers { get; }

    /// <summary>How many are good enough.</summary>
    int Reached => CharacterSlotManager.Instance.GetAllHaveCharacter().Values.Count(golfer => golfer.level >= Level);

    bool IsReached => Level < 1 || Reached >= Math.Max(Golfers, 1);
}
