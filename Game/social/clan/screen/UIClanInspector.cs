namespace Plumefrolic;

/// <summary>Shows the public data of a clan. Each window shows what it has room for.</summary>
public sealed class UIClanInspector : Component
{
    [Optional] public Q4Text? nameText;
    [Optional] public Q4Text? masterText;
    [Optional] public Q4Text? introductionText;
    [Optional] public Q4Text? curMemberCountText;
    [Optional] public Lettering? scoreText;
    [Optional] public Q4Text? joinOptionText;
    [Optional] public Image? insideMarkImg;
    [Optional] public Image? outsideMarkImg;

    public void SetClan(ClanModel clan)
    {
        nameText?.text = clan.name;
        masterText?.text = clan.masterName == "" ? "" : CTextData.GetTextFormat("CLAN_LED_BY", clan.masterName);
        introductionText?.text = clan.introduction;
        curMemberCountText?.text = CTextData.GetTextFormat("CLAN_MEMBERS", clan.memberCount, Clans.MaxMemberCount);
        scoreText?.Content = CUtil.GetMoneyCommaString(clan.score);
        joinOptionText?.text = GetJoinRule(clan);
        UI_ClanUtil.DrawMark(clan.insideMarkId, clan.outsideMarkId, insideMarkImg, outsideMarkImg);
    }

    static string GetJoinRule(ClanModel clan)
    {
        string joinRule = CTextData.GetText(clan.joinOption == JOIN_TYPE.FREE ? "CLAN_JOIN_FREE" : "CLAN_JOIN_APPROVAL");
        return clan.joinScore == 0 ? joinRule : CTextData.GetTextFormat("CLAN_JOIN_FROM", joinRule, clan.joinScore);
    }
}
