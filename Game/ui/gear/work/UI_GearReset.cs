namespace Plumefrolic;

/// <summary>Uses a ticket that draws or distributes a part of a piece's stats again.</summary>
public sealed class UI_GearReset : UIPopupBase
{
    public Q4Text m_TextTilte;
    public Q4Text m_TextDesc;
    public UI_GearFace m_BaseGear;

    /// <summary>Names the part of the stats that is shown below.</summary>
    public Q4Text m_TextStat;
    public UI_GearStatLine m_Stats;

    /// <summary>The sum of the random stats, and the highest possible one.</summary>
    public Q4Text m_TextBonusTotal;
    public UI_GearGolferPick m_FittingCharacter;
    public Q4Text m_TextFittingCharacter;
    public UI_GearPay m_BtnReset;

    eTICKET_TYPE m_TicketType;
    ulong gearIndex;

    ServerItemData Gear => Inventory.GetHaveItem(gearIndex);

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_TicketType = metadata.Get("TICKET_TYPE", eTICKET_TYPE.NONE);
        gearIndex = metadata.GetBaseGear();
        m_FittingCharacter.Changed = Refresh;
        Refresh();
    }

    void Refresh()
    {
        m_TextTilte.TextKey = $"TICKET_{m_TicketType}";
        m_TextDesc.TextKey = $"{m_TicketType}_TEXT01";
        if (gearIndex == 0) m_BaseGear.SetEmpty();
        else m_BaseGear.SetData(Gear);
        m_TextStat.Object.Active = m_Stats.Object.Active = gearIndex != 0;
        ShowChangedStats();
        m_TextBonusTotal.text = gearIndex == 0 ? "" : GearText.RandomTotal(Gear, m_TicketType);
        m_FittingCharacter.Object.Active = m_TextFittingCharacter.Object.Active = NeedsGolfer;
        m_FittingCharacter.Show(eCHAR_TYPE.NONE);
        m_TextFittingCharacter.text = m_FittingCharacter.Caption;
        m_BtnReset.Show([new Price(eITEM_TYPE.TICKET, Items.GetTicketIndex(m_TicketType), 1)],
            gearIndex != 0 && (!NeedsGolfer || m_FittingCharacter.Golfer != eCHAR_TYPE.NONE));
    }

    /// <summary>Shows the stats that the ticket changes.</summary>
    void ShowChangedStats()
    {
        m_TextStat.TextKey = m_TicketType switch
        {
            eTICKET_TYPE.GEAR_GRADE_BONUS_RESET => "GEAR_RESET_OF_LUCK",
            eTICKET_TYPE.GEAR_ENCHANT_REDIST => "GEAR_RESET_OF_LEVELS",
            _ => "GEAR_RESET_OF_FITTING",
        };
        m_Stats.Show(GearOptions.GetChangedStats(Gear, m_TicketType));
    }

    bool NeedsGolfer => m_TicketType == eTICKET_TYPE.GEAR_FITTING_RESET;

    public void OnClickGearSelect() => UIWindowManager.Instance?.ShowPopupGearResetSelect(m_TicketType);

    public void OnClickGearSelectConfirm(ulong newGear)
    {
        gearIndex = newGear;
        Refresh();
    }

    /// <summary>Asks first, because the loss is permanent.</summary>
    public void OnClickReset() => UIWindowManager.Instance?.ShowMessagePopupWithClose(
        CTextData.GetTextFormat($"{m_TicketType}_TEXT04", GearText.NameAndLevel(Gear), CUtil.GetCharacterName(m_FittingCharacter.Golfer)),
        CTextData.GetText("GEAR_RESET_DO"), ConfirmReset);

    void ConfirmReset()
    {
        GEAR_SIMPLE_INFO gearInfo = Inventory.GetSimpleGearInfo(gearIndex);
        CNetwork network = Network;
        SentRequest request = m_TicketType switch
        {
            eTICKET_TYPE.GEAR_GRADE_BONUS_RESET => network.GAME_REQ_GEAR_GRADE_BONUS_RESET(gearInfo),
            eTICKET_TYPE.GEAR_ENCHANT_REDIST => network.GAME_REQ_GEAR_ENCHANT_REDIST(gearInfo),
            _ => network.GAME_REQ_GEAR_FITTING_RESET(gearInfo, m_FittingCharacter.Golfer),
        };
        request.AwaitWithButtonDisabled(m_BtnReset.m_Button, Refresh);
    }
}
