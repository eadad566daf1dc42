namespace Plumefrolic;

static class ClanWarWindows
{
    /// <summary>A game between clans is over.</summary>
    public static UIPopupBase? ShowClanWarGameResult(this UIWindowManager windows, CLUB_WAR_CLIENT_RESULT_UI_GAME result) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_ClanWarResult", new Metadata { { "result", result } });

    /// <summary>Back to the map of the war, from wherever it has led.</summary>
    public static void ChangeToClanWar(this UIWindowManager windows) => windows.ChangeMenu(eMENU_MODE.CLAN, new Metadata { { "TAB", TAB_DEFINE.ClanWar } });
}
