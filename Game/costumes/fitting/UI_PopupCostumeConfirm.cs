namespace Plumefrolic;

/// <summary>Shows what is about to be bought, and what it costs.</summary>
public sealed class UI_PopupCostumeConfirm : UIPopupBase
{
    public UIRect m_List;
    public Q4Text m_Cost;
    public Q4Text m_MyMoney;

    Action? confirmCallback;

    public override void OnEnter(Metadata? metadata)
    {
        m_OpenSound = "SE_UI_PopUp03";
        base.OnEnter(metadata);
        confirmCallback = metadata?.Get<Action>(RESERVED_WORD_CONFIRM_CALLBACK);
        IReadOnlyList<ItemData> costumes = metadata?.Get<IReadOnlyList<ItemData>>("costumes") ?? [];
        List<UI_RewardItem> icons = UIUtil.ResizeChildren<UI_RewardItem>(m_List, costumes.Count);
        for (int i = 0; i < costumes.Count; i++)
            icons[i].SetReward(costumes[i].IsCharacterCostume() ? eITEM_TYPE.COSTUME : eITEM_TYPE.CADDIE_COSTUME, costumes[i].table_idx, 1);
        m_Cost.text = CUtil.GetMoneyCommaString(metadata.Get("cost", 0L));
        m_MyMoney.text = CUtil.GetMoneyCommaString(CAccountLevelData.Instance.AccountInfo.GetMoneyByType(ClothesMoney.Kind, -1));
    }

    public void OnClickOK()
    {
        SoundManager.Instance?.PlayGameSE("SE_UI_reinforce_04", 1f);
        OnClose();
        confirmCallback?.Invoke();
    }
}
