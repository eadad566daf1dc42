namespace Plumefrolic;

/// <summary>Asks whether the player wants this outfit although the draw could be repeated.</summary>
public sealed class UI_CostumeSlotMachineGetPopup : UIPopupBase
{
    public UIRect m_List;
    public Q4Text m_SpinCountText;

    Action? confirmedCallback;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        confirmedCallback = metadata?.Get<Action>(RESERVED_WORD_CONFIRM_CALLBACK);
        if (metadata?.Get<COSTUME_SLOT_MACHINE_INFO>(nameof(COSTUME_SLOT_MACHINE_INFO)) is not { } draw) return;
        int[] pieces = [draw.hairCostumeID, draw.clothesCostumeID, draw.faceCostumeId, draw.bagCostumeId];
        List<UI_RewardItem> icons = UIUtil.ResizeChildren<UI_RewardItem>(m_List, pieces.Length);
        for (int i = 0; i < pieces.Length; i++) icons[i].SetReward(eITEM_TYPE.COSTUME, pieces[i], 1);
        m_SpinCountText.text = CTextData.GetTextFormat("COSTUME_SLOT_MACHINE_TEXT_2", draw.spinCount);
    }

    public void OnClickOK()
    {
        OnClose();
        confirmedCallback?.Invoke();
    }
}
