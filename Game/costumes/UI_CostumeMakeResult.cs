namespace Plumefrolic;

/// <summary>A piece of clothing that the player has chosen or had made, and the way to try it on.</summary>
public sealed class UI_CostumeMakeResult : UIPopupBase
{
    public UI_RewardItem m_Costume;
    public Q4Text m_Name;

    eCHAR_TYPE golfer;

    public void Show(ITEM_INFO made)
    {
        m_Costume.SetReward(made);
        m_Name.text = CUtil.GetItemName(eITEM_TYPE.COSTUME, made.itemId);
        golfer = Items.GetItem(made.itemId).characterlimit;
        SoundManager.Instance?.PlayGameSE("SE_UI_reinforce_04", 1f);
    }

    public void OnClickTryOn()
    {
        OnClose();
        if (Golfers.GetHaveCharacterSlot(golfer) is not null) Golfers.CurrentCharacter = golfer; // others join later
        Windows.ChangeMenu(eMENU_MODE.FITTINGROOM_CHARACTER, isShortCut: true);
    }
}
