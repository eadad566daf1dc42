namespace Plumefrolic;

/// <summary>Shows the clothes and the price before a purchase, or the new clothes after it.</summary>
public sealed class UI_PopupCostumeConfirm : UIPopupBase
{
    public Q4Text m_Title;
    public UIRect m_List;
    public Q4Text m_Cost;
    public Q4Text m_MyMoney;

    // Only shown before the purchase
    public SceneObject m_CostParentObj;

    // Only shown afterwards
    public SceneObject m_Finished;
    public SceneObject m_BtnSpares;

    Action? confirmCallback;
    IReadOnlyList<ITEM_INFO> pciCardRewardList = [];

    public override void OnEnter(Metadata? metadata)
    {
        m_OpenSound = "SE_UI_PopUp03";
        base.OnEnter(metadata);
        bool buyFinish = metadata.Get("buy_finish", false);
        IReadOnlyList<ItemData> costumes = metadata?.Get<IReadOnlyList<ItemData>>("costumes") ?? [];
        m_Title.TextKey = buyFinish ? "COSTUME_BOUGHT_TITLE" : GetQuestion(costumes);
        m_CostParentObj.Active = !buyFinish;
        m_Finished.Active = buyFinish;
        pciCardRewardList = metadata?.Get<IReadOnlyList<ITEM_INFO>>("pciCardRewardList") ?? [];
        m_BtnSpares.Active = pciCardRewardList.Count > 0;
        confirmCallback = metadata?.Get<Action>(RESERVED_WORD_CONFIRM_CALLBACK);
        List<UI_RewardItem> icons = UIUtil.ResizeChildren<UI_RewardItem>(m_List, costumes.Count);
        for (int i = 0; i < costumes.Count; i++)
            icons[i].SetReward(costumes[i].IsCharacterCostume() ? eITEM_TYPE.COSTUME : eITEM_TYPE.CADDIE_COSTUME, costumes[i].table_idx, 1);
        m_Cost.text = CUtil.GetMoneyCommaString(metadata.Get("cost", 0L));
        m_MyMoney.text = CUtil.GetMoneyCommaString(Account.GetMoneyByType(ClothesCurrency.Kind, -1));
    }

    /// <summary>The tailor also sells spares of what the player has, which nobody should buy by mistake.</summary>
    static string GetQuestion(IReadOnlyList<ItemData> costumes)
    {
        int ownedCount = costumes.Count(static costume => Inventory.IsExistItemToScriptIdx(costume.table_idx));
        return ownedCount == 0 ? "COSTUME_BUY_TITLE" : ownedCount == costumes.Count ? "COSTUME_BUY_AGAIN" : "COSTUME_BUY_SOME_AGAIN";
    }

    /// <summary>Shows the new pieces of which the player already had one, because they are useful, too.</summary>
    public void OnClickSpares() => UIWindowManager.Instance?.ShowPopupStatCardReward(pciCardRewardList);

    public void OnClickOK()
    {
        SoundManager.Instance?.PlayGameSE("SE_UI_reinforce_04", 1f);
        OnClose();
        confirmCallback?.Invoke();
    }
}
