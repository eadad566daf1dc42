namespace Plumefrolic;

/// <content>
/// The end of the season, the way into the finals, and their end. Told again after a broken connection, each counts once.
/// </content>
public sealed partial class UI_SingleLeagueMainNew
{
    /// <summary>A player who has rounds left, or could still do better, is asked first.</summary>
    public void OnClickToPostSeason()
    {
        if (Season.PostSeasonMode)
        {
            EndPhase(UIAwardDirection.eSTATE.REWARD);
            return;
        }
        string? question = Season.HasCupTriesLeft || Season.Phase.Games.Any(static game => game.game_type != eSINGLE_GAME_TYPE.REGULAR
            && Season.GetTryCount(game.game_index) == 0 && !(game.game_type == eSINGLE_GAME_TYPE.COMPETITION && Season.IsOutOfCup))
                ? "SINGLEMODE_139"
            : Season.Phase.Games.Any(static game => game.game_type == eSINGLE_GAME_TYPE.REGULAR
                && Season.GetTryCount(game.game_index) < game.Tries
                && Season.MyPlayer?.GetRoundLastRank(game.game_index) > 1) ? "SINGLEMODE_141" : null;
        UIAwardDirection.eSTATE award = Season.PostSeasonQualified() ? UIAwardDirection.eSTATE.POST_SEASON_ADVANCE
            : UIAwardDirection.eSTATE.POST_SEASON_ADVANCE_FAIL;
        if (question is null) EndPhase(award);
        else Windows.ShowMessagePopupConfirmReject(null, "LEAGUE_END", question, "800040", () => EndPhase(award),
            "820103", static () => { });
    }

    /// <summary>
    /// The paper tells of it first, then everybody hears the places. It can be read again once the server knows: until then the player
    /// could play on.
    /// </summary>
    static void EndPhase(UIAwardDirection.eSTATE award)
    {
        eNEWS_CATEGORY[] news = Season.PostSeasonMode ? [eNEWS_CATEGORY.POST_SEASON_END_1, eNEWS_CATEGORY.POST_SEASON_END_2]
            : [eNEWS_CATEGORY.SEASON_END];
        Windows.ShowNewsfeed(news[0], () => Windows.ShowAward(award, () =>
        {
            if (news.Length > 1) Windows.ShowNewsfeed(news[1], End);
            else End();
        }));

        void End() => Network.EndLeaguePhase(() =>
        {
            foreach (eNEWS_CATEGORY feed in news) News.InsertIntoFeedDB(feed, isPlayed: true);
            GoOn();
        });
    }

    /// <summary>Into the finals, or to the prizes.</summary>
    static void GoOn()
    {
        if (Season is { PostSeasonMode: true } && !Season.IsPostSeasonComplete()) Windows.ChangeMenu(eMENU_MODE.SINGLE_LEAGUE_MAIN_POST);
        else Network.GAME_REQ_SINGLE_LEAGUE_REWARD().Await();
    }
}
