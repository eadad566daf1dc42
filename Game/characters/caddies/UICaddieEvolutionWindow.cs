namespace Plumefrolic;

/// <summary>The missions that a caddie and its golfer must complete before the caddie rises in rank, and the rewards.</summary>
public sealed class UICaddieEvolutionWindow : UICaddiePanel
{
    public Q4Text caddieNameText;
    public UICaddieRank caddieRankCurr;
    public UICaddieRank caddieRankNext;
    public Q4Text caddieMaxLv;
    public Q4Text caddieNextMaxLv;
    public UICaddieMissionSlot[] caddieMissionSlots;
    public Q4Text m_Then;
    public Q4Button caddieEvolutionButton;
    public Q4Text m_ButtonText;

    eCADDIE_TYPE growing;

    public override void Show(CCaddie caddie, CADDIE_INFO? owned)
    {
        growing = caddie.type;
        CCaddieData caddies = CCaddieData.Instance;
        CCaddieEvolution next = caddies.GetNextCaddieEvolutionByRank(growing, owned!.rank)!;
        caddieNameText.text = CTextData.GetTextFormat("CADDIE_GROWS_UP", CTextData.GetText(caddie.name));
        caddieRankCurr.Rank = owned.rank;
        caddieRankNext.Rank = next.evolutionRank;
        caddieMaxLv.text = CTextData.GetTextFormat("CADDIE_UP_TO_LEVEL", next.evolutionLevel);
        caddieNextMaxLv.text = CTextData.GetTextFormat("CADDIE_UP_TO_LEVEL", caddies.CheckLastRank(growing, next.evolutionRank)
            ? caddie.max_lv : caddies.GetNextCaddieEvolutionByRank(growing, next.evolutionRank)!.evolutionLevel);
        int open = 0;
        for (int i = 0; i < caddieMissionSlots.Length; i++)
            if (!caddieMissionSlots[i].SetData(next.GetMission(i), owned.evolutionMissionCount[i])) open++;
        m_Then.TextKey = caddies.GetCaddieEvolutionCostume(growing, next.evolutionRank)?.BringsSomething == true
            ? "CADDIE_THEN_OUTFIT" : "CADDIE_THEN_TRICKS";
        caddieEvolutionButton.Interactable = open == 0;
        m_ButtonText.text = open == 0 ? CTextData.GetText("CADDIE_GROW_UP") : CTextData.GetTextFormat("CADDIE_THINGS_LEFT", open);
    }

    public void OnEvolution() =>
        Network.GAME_REQ_CADDIE_EVOLUTION(growing)
            .AwaitWithButtonDisabled(caddieEvolutionButton, static () => UICharacterCaddie.Instance?.Refresh());
}
