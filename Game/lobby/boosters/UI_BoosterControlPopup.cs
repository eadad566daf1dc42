namespace Plumefrolic;

/// <summary>The boosters of a game mode. Changes are sent to the server when the window closes.</summary>
public sealed class UI_BoosterControlPopup : UIPopupBase
{
    public Q4Text m_Owned;
    public Q4Text m_Hint;
    public UI_BoosterControlCell[] m_Cells;

    eTOTAL_GAME_MODE gameMode;
    int holeCount;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        gameMode = metadata.Get("GameMode", eTOTAL_GAME_MODE.MAX);
        holeCount = GetPlayHoleCount(gameMode, metadata?.Get<SingleLeagueGame>(nameof(SingleLeagueGame)));
        SetCells();
    }

    void SetCells()
    {
        IReadOnlyList<BoosterBaseInfo> boosters = BoosterDataManager.Instance.GetBoosters(gameMode);
        for (int i = 0; i < m_Cells.Length; i++) m_Cells[i].SetData(this, i < boosters.Count ? boosters[i] : null, holeCount);
        Refresh();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        SetCells();
    }

    public void Refresh()
    {
        m_Owned.text = $"{BoosterDataManager.OwnedTailwind:N0}";
        m_Hint.text = CTextData.GetTextFormat("BOOSTER_ROUND", BoosterDataManager.Instance.GetNeedCount(holeCount, gameMode));
    }

    public void OnGotoShop()
    {
        if (Shop.GetShopItems(eITEM_TAB.ETC_SPEND).FirstOrDefault(static offer => offer.m_rewardType == eITEM_TYPE.SPEND
            && Items.GetItem(offer.m_rewardTypeID).spendInfo.type == eSPEND_TYPE.BOOSTER) is { } tailwind)
            UIWindowManager.Instance?.AskToBuy(tailwind);
    }

    /// <returns>Whether the player has enough tailwind for this booster, too.</returns>
    public bool CanAfford(BoosterBaseInfo booster) =>
        BoosterDataManager.OwnedTailwind >= BoosterDataManager.Instance.GetNeedCount(holeCount, gameMode)
        + booster.boosterValue * holeCount;

    /// <summary>Also called when the start of a round closes the window.</summary>
    public override void OnExit()
    {
        if (Network.IsConnectToGameServer()) Network.GAME_REQ_BOOSTER_INFO_UPDATE();
        base.OnExit();
    }

    static int GetPlayHoleCount(eTOTAL_GAME_MODE gameMode, SingleLeagueGame? game) => gameMode switch
    {
        eTOTAL_GAME_MODE.MATCH or eTOTAL_GAME_MODE.AL_MATCH => Matches.HoleCount,
        eTOTAL_GAME_MODE.LEAGUE when game is not null => LeagueCourses.GetStage(game)?.HoleCount ?? 1,
        _ => 1,
    };
}

public static class BoosterWindows
{
    /// <param name="singleLeagueGame">The coming round of the league; null for other modes.</param>
    public static UIPopupBase? ShowPopupBoosterControl(this UIWindowManager windows, eTOTAL_GAME_MODE gamemode,
        SingleLeagueGame? singleLeagueGame = null) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_BOOSTER_POPUP",
            new Metadata { { "GameMode", gamemode }, { nameof(SingleLeagueGame), singleLeagueGame } });
}
