using System.Globalization;

namespace Plumefrolic;

/// <summary>Founds a clan.</summary>
public sealed class UI_ClanCreate : Component, IClanPanel
{
    public Image insideMarkImg;
    public Image outsideMarkImg;
    public Q4InputField nameInput;
    public Q4InputField introInput;
    public Q4InputField scoreInput;
    public Toggle freeToggle;
    public Toggle allowToggle;
    public Image m_createIcon;
    public Q4Text m_createGold;
    public Q4Text m_Room;

    int insideMark, outsideMark;

    /// <summary>Whether the game is checking if the name is free.</summary>
    bool isCheckingName;

    protected override void OnCreated()
    {
        nameInput.DisallowEmoji();
        introInput.DisallowEmoji();
        scoreInput.Ended.Add(text =>
        {
            if (text == "") scoreInput.Content = "0";
        });
    }

    /// <summary>Updates the price and the emblem. The player's input stays.</summary>
    public void Refresh()
    {
        m_createGold.text = CUtil.GetMoneyCommaString(Clans.CreatePrice.Count);
        UIUtil.ShowItemIcon(Clans.CreatePrice.Kind, 0, m_createIcon);
        m_Room.text = CTextData.GetTextFormat("CLAN_FOUND_TEXT", Clans.MaxMemberCount);
        if (insideMark == 0) OnSelectMark(GetFirstMark(MARK_TYPE.INSIDE), GetFirstMark(MARK_TYPE.OUTSIDE));
    }

    static int GetFirstMark(MARK_TYPE type) => Clans.GetMarkList(type) is [var first, ..] ? first.id : 0;

    public void OnClickSelectMark() => Windows?.ShowClanMarkPopup(insideMark, outsideMark, OnSelectMark);

    void OnSelectMark(int inside, int outside)
    {
        (insideMark, outsideMark) = (inside, outside);
        UI_ClanUtil.DrawMark(inside, outside, insideMarkImg, outsideMarkImg);
    }

    /// <summary>Seconds for which a message about the input is shown.</summary>
    const float ReadingDuration = 3f;

    public void OnClickCreate()
    {
        if (isCheckingName) return;
        if (Clans.MyClanUniqueId > 0)
        {
            Windows?.ShowInstancePopup("CLAN_MESSAGE_23");
            return;
        }
        if (!Windows!.CheckFunds(Clans.CreatePrice)) return;
        string name = nameInput.Content.Trim();
        string? errorKey = name.Length is < NameRule.MinLength or > NameRule.MaxLength ? "CLAN_NAME_LENGTH"
            : !NameRule.IsPlain(name) ? "CLAN_NAME_LETTERS"
            : BannedWordManager.Instance.ApplyBannedWordsFilter(name) != name ? "EARLYPHASE_GENERATE_TEAMNAME_NGWORD" : null;
        if (errorKey is not null)
        {
            Windows?.ShowInstancePopup(errorKey, closetime: ReadingDuration);
            return;
        }
        if (!ClanWords.Check(introInput, out string introduction)) return;
        isCheckingName = true;
        Web.GAME_REQ_SEARCH_CLUB_NAME(name, () => Create(name, introduction), () => isCheckingName = false);
    }

    void Create(string name, string introduction)
    {
        if (this == null) return;
        isCheckingName = false;
        if (Clans.SearchClanInfo is { } foundClan && foundClan.name.Equals(name, StringComparison.OrdinalIgnoreCase))
        {
            Windows?.ShowInstancePopup("CLAN_MESSAGE_30");
            return;
        }
        int.TryParse(scoreInput.Content, CultureInfo.InvariantCulture, out int joinScore);
        var info = new CLUB_MAIN_INFO
        {
            insideMark = insideMark, outsideMark = outsideMark, joinScore = Math.Max(joinScore, 0),
            joinOption = freeToggle.IsOn ? (byte)1 : (byte)0
        };
        info.clubName.Put(name);
        info.introduction.Put(introduction);
        Network.GAME_REQ_CLUB_CREATE(info).Await(static () => Quests.CheckTutorialStartType(eStartTutorialType.CLUB_OPEN));
    }
}
