namespace Plumefrolic;

/// <summary>Shows the points that the player gets back for a reset, and the tickets that it costs.</summary>
public sealed class UI_CharacterSkillResetConfirmPopup : UIPopupBase
{
    static readonly Color InsufficientColor = Color.Parse("#DF4526");
    static readonly Color SufficientColor = Color.Parse("#12303A");

    public Image characterImage;
    public Image pointIcon;
    public Lettering returnPoint;
    public Q4Text desc;
    public Q4Text returnPointDesc;
    public Image ticketIcon;
    public Q4Text m_TicketName;
    public Q4Text myTicketCount;
    public Q4Text needTicketCount;
    public Q4Button applyButton;

    eCHAR_TYPE golfer;
    CharacterSkillReset price;
    int targetGroupIndex;

    /// <param name="metadata">Contains the golfer as "characterIndex", the price as "skillResetData", the points as "returnPoint", and a
    /// skill as "groupIndex".</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        golfer = metadata.Get("characterIndex", Golfers.m_leaderCharacter);
        price = metadata?.Get<CharacterSkillReset>("skillResetData") ?? new CharacterSkillReset();
        targetGroupIndex = metadata.Get("groupIndex", 0);
        int points = metadata.Get("returnPoint", 0), ticketCount = Inventory.GetHaveTicketCount(price.costID);
        string name = CTextData.GetText(Golfers.GetSlotInfo(golfer)?.name ?? "");
        UIUtil.ShowGolferIcon(golfer, characterImage);
        UIUtil.ChangeSprite("Icons/", price.skillResetType == eSKILL_RESET_TYPE.NATURE ? "nature-point" : "skill-point", pointIcon);
        returnPoint.Content = $"{points}";
        desc.text = CTextData.GetTextFormat("GOLFER_LEARNS_ANEW", name);
        returnPointDesc.text = price.skillResetSubType switch
        {
            eSKILL_RESET_TYPE_SUB.CHOICE => CTextData.GetTextFormat("GOLFER_FORGETS_ONE", TargetSkillName),
            eSKILL_RESET_TYPE_SUB.CHOICE_OUT => CTextData.GetTextFormat("GOLFER_KEEPS_ONE", TargetSkillName),
            _ => CTextData.GetText("GOLFER_FORGETS_ALL"),
        };
        UIUtil.ShowItemIcon(eITEM_TYPE.TICKET, price.costID, ticketIcon);
        m_TicketName.text = CUtil.GetItemName(eITEM_TYPE.TICKET, price.costID);
        myTicketCount.text = $"{ticketCount:N0}";
        myTicketCount.Color = ticketCount < price.costCount ? InsufficientColor : SufficientColor;
        needTicketCount.text = $"/ {price.costCount}";
        applyButton.Interactable = points > 0 && ticketCount >= price.costCount;
    }

    string TargetSkillName => Skills.GetSkillByCharGroup(targetGroupIndex)?.GetNameStr() ?? "";

    public void OnClickUse()
    {
        applyButton.Interactable = false;
        Network.GAME_REQ_CHAR_SKILL_RESET(golfer, price.skillResetType, price.skillResetSubType, targetGroupIndex,
            Skills.GetSkillByCharGroup(targetGroupIndex)?.idx ?? 0)
            .Await(ClosePopup, () => applyButton.Interactable = true);
    }

    /// <summary>Also closes the popup for choosing a skill.</summary>
    void ClosePopup()
    {
        UIWindowManager.Instance?.GetPopup<UI_CharacterSkillNatureResetChoicePopup>()?.OnClose();
        UIWindowManager.Instance?.GetPopup<UI_CharacterSkill>()?.ShowCharacterSkill(golfer);
        UIWindowManager.Instance?.ShowInstancePopup("GOLFER_FORGOTTEN");
        OnClose();
    }
}
