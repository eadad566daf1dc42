namespace Plumefrolic;

/// <summary>The reward for one of a golfer's levels.</summary>
/// <param name="IsNext">Whether it is the next one to collect: rewards are collected in order.</param>
public sealed record LevelReward(int Level, eITEM_TYPE Kind, int ItemId, uint Count, bool IsTaken, bool IsNext)
{
    /// <summary>The golfer, in place of a reward for the first level. Null for all other levels.</summary>
    public CharacterSlotData? Golfer { get; init; }

    /// <summary>The first level has no reward, because golfers start with it.</summary>
    public static List<LevelReward> GetAll(CharacterSlotData golfer)
    {
        List<LevelReward> rewards = [new(1, eITEM_TYPE.NONE, 0, 0, IsTaken: false, IsNext: false) { Golfer = golfer }];
        int takenLevel = Math.Max(golfer.rewardCntUntilNow, 1);
        for (int level = 2; CCharacterLevelData.Instance.GetCharacterLevel(level) is { } row; level++)
            rewards.Add(new LevelReward(level, row.rewardType, row.GetReward(golfer.mCharType), row.rewardValue, level <= takenLevel,
                level == takenLevel + 1 && level <= golfer.level));
        return rewards;
    }
}
