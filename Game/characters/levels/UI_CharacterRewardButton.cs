namespace Plumefrolic;

/// <summary>Opens the level rewards of a golfer, and shows how many can be collected.</summary>
public sealed class UI_CharacterRewardButton : Component
{
    public SceneObject m_Waiting;
    public Q4Text rewardPossibleCount;

    eCHAR_TYPE golfer = eCHAR_TYPE.NONE;

    public void SetLevelupRewardButton(CharacterSlotData? shown)
    {
        golfer = shown?.mCharType ?? eCHAR_TYPE.NONE;
        int waiting = shown?.UnclaimedRewardCount ?? 0;
        Object.Active = shown is not null;
        m_Waiting.Active = waiting > 0;
        rewardPossibleCount.text = $"{waiting}";
    }

    public void OnClickReward() => UIWindowManager.Instance?.ShowCharacterLevelUpPopup(golfer);
}
