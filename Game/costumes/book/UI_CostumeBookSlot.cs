namespace Plumefrolic;

/// <summary>A set in the book: its pieces, of which the missing ones are shadows, and its prize.</summary>
public sealed class UI_CostumeBookSlot : InfinityCell<CostumeBookPage>
{
    public Q4Text mTitleTxt;
    public Q4Text mCurCountTxt;

    /// <summary>Shown if the set has its own movements.</summary>
    public SceneObject m_SetEffectObj;
    public UI_EquipCostumeBook[] m_Pieces;
    public SceneObject m_Ready;
    public Q4Button mRewardBtn;
    public Image mRewardImg;
    public Q4Text mRewardCount;
    public SceneObject mRewardReady;
    public SceneObject mRewardReceiveCheck;

    CostumeBookPage page;

    UI_CostumeBook Book => field ??= ScrollView.Object.GetInParents<UI_CostumeBook>()!;

    protected override void Show(CostumeBookPage newPage)
    {
        page = newPage;
        mTitleTxt.TextKey = newPage.Name;
        mCurCountTxt.text = $"{newPage.CollectedCount} / {newPage.Pieces.Count}";
        m_SetEffectObj.Active = newPage.Set?.theme_active == true;
        for (int i = 0; i < m_Pieces.Length; i++)
        {
            m_Pieces[i].Object.Active = i < newPage.Pieces.Count;
            if (i < newPage.Pieces.Count) m_Pieces[i].Show(newPage.Pieces[i], Book);
        }
        COSTUME_BOOK_SLOT_BTN_STATE state = newPage.State;
        m_Ready.Active = mRewardReady.Active = state == COSTUME_BOOK_SLOT_BTN_STATE.READY_REWARD;
        mRewardReceiveCheck.Active = state == COSTUME_BOOK_SLOT_BTN_STATE.REWARD_FINISH;
        mRewardBtn.Interactable = mRewardReady.Active;
        mRewardBtn.Object.Active = newPage.Set is not null;
        if (newPage.Set is not { } set) return;
        UIUtil.ShowItemIcon(set.reward_type, set.reward_id, mRewardImg);
        mRewardCount.text = CUtil.GetMoneyCommaString(set.reward_count);
        CUtil.SetMiniTooltipLauncher(mRewardBtn.Object.Get<UIMiniTooltipLauncher>()!, set.reward_type, set.reward_id);
    }

    public void ShowMarks()
    {
        foreach (UI_EquipCostumeBook piece in m_Pieces) piece.ShowMark();
    }

    public void OnClickReward() => Book.OnClickReceive(page.Set!.group_id);
}
