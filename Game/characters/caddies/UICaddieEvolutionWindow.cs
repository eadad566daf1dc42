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

    eCADDIE_TYPE caddieType;

    public override void Show(CCaddie caddie, CADDIE_INFO? ownedCaddie)
    {
        caddieType = caddie.type;
        CCaddieData caddieData = CCaddieData.Instance;
        CCaddieEvolution nextEvolution = caddieData.GetNextCaddieEvolutionByRank(caddieType, ownedCaddie!.rank)!;
        caddieNameText.text = CTextData.GetTextFormat("CADDIE_GROWS_UP", CTextData.GetText(caddie.name));
        caddieRankCurr.Rank = ownedCaddie.rank;
        caddieRankNext.Rank = nextEvolution.evolutionRank;
        caddieMaxLv.text = CTextData.GetTextFormat("CADDIE_UP_TO_LEVEL", nextEvolution.evolutionLevel);
        int nextMaxLevel = caddieData.CheckLastRank(caddieType, nextEvolution.evolutionRank) ? caddie.max_lv
            : caddieData.GetNextCaddieEvolutionByRank(caddieType, nextEvolution.evolutionRank)!.evolutionLevel;
        caddieNextMaxLv.text = CTextData.GetTextFormat("CADDIE_UP_TO_LEVEL", nextMaxLevel);
        int openMissionCount = 0;
        for (int i = 0; i < caddieMissionSlots.Length; i++)
            if (!caddieMissionSlots[i].SetData(nextEvolution.GetMission(i), ownedCaddie.evolutionMissionCount[i])) openMissionCount++;
        m_Then.TextKey = caddieData.GetCaddieEvolutionCostume(caddieType, nextEvolution.evolutionRank)?.HasNewPieces == true
            ? "CADDIE_THEN_OUTFIT" : "CADDIE_THEN_TRICKS";
        caddieEvolutionButton.Interactable = openMissionCount == 0;
        m_ButtonText.text = openMissionCount == 0 ? CTextData.GetText("CADDIE_GROW_UP")
            : CTextData.GetTextFormat("CADDIE_THINGS_LEFT", openMissionCount);
    }

    public void OnEvolution() =>
        Network.GAME_REQ_CADDIE_EVOLUTION(caddieType)
            .AwaitWithButtonDisabled(caddieEvolutionButton, static () => UICharacterCaddie.Instance?.Refresh());
}
