namespace Plumefrolic;

/// <summary>Opens the level rewards of a golfer, and shows how many can be collected.</summary>
public sealed class UI_CharacterRewardButton : Component
{
    public SceneObject m_Waiting;
    public Q4Text rewardPossibleCount;

    eCHAR_TYPE golfer = eCHAR_TYPE.NONE;

    public void SetLevelupRewardButton(CharacterSlotData? shownGolfer)
    {
        golfer = shownGolfer?.mCharType ?? eCHAR_TYPE.NONE;
        int rewardCount = shownGolfer?.UnclaimedRewardCount ?? 0;
        Object.Active = shownGolfer is not null;
        m_Waiting.Active = rewardCount > 0;
        rewardPossibleCount.text = $"{rewardCount}";
    }

    public void OnClickReward() => UIWindowManager.Instance?.ShowCharacterLevelUpPopup(golfer);
}
