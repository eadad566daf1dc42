using System.Collections;

namespace Plumefrolic;

/// <summary>How a match of the cup has ended for the player, or that the cup has gone on.</summary>
public sealed class UI_SingleCupResult : UIPopupBase
{
    /// <summary>Seconds after which the message about the cup closes by itself.</summary>
    const float ReadingDuration = 3f;

    public Lettering m_Word;
    public SceneObject m_Trophy;
    public Q4Text m_Title;
    public SceneObject m_Versus;
    public Image m_Face;
    public Q4Text m_Name;

    static SingleModeData LeagueData => League.m_data;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        SINGLE_CUP_RESULT_TYPE type = metadata.Get("SINGLE_CUP_RESULT_TYPE", SINGLE_CUP_RESULT_TYPE.LOADING);
        m_Word.Content = CTextData.GetText(type switch
        {
            SINGLE_CUP_RESULT_TYPE.CHAMPION => "LEAGUE_CUP_CHAMPION",
            SINGLE_CUP_RESULT_TYPE.WIN => "SINGLEMODE_030",
            SINGLE_CUP_RESULT_TYPE.LOSE => "SINGLEMODE_031",
            _ => "LEAGUE_CUP",
        }).ToUpperInvariant();
        int playersLeft = LeagueData.GetMyLastCupGame();
        if (type == SINGLE_CUP_RESULT_TYPE.LOADING) StartRoutine(CloseAfterDelay());
        m_Trophy.Active = type == SINGLE_CUP_RESULT_TYPE.CHAMPION;
        m_Title.text = type switch
        {
            SINGLE_CUP_RESULT_TYPE.CHAMPION => CTextData.GetTextFormat("LEAGUE_CUP_WON", Login.teamName),
            SINGLE_CUP_RESULT_TYPE.WIN => CTextData.GetTextFormat("SINGLEMODE_110", LeagueTexts.CupStage(playersLeft)),
            SINGLE_CUP_RESULT_TYPE.LOSE =>
                CTextData.GetTextFormat(LeagueData.HasCupTriesLeft ? "LEAGUE_CUP_AGAIN" : "SINGLEMODE_123",
                    LeagueTexts.CupStage(playersLeft)),
            _ => CTextData.GetTextFormat("LEAGUE_CUP_GOES_ON",
                LeagueTexts.CupStage(LeagueData.GetCupMatchRoundName(LeagueData.CurrentGame?.game_order_index ?? 1))),
        };
        SingleLeaguePlayer? opponent = metadata?.Get<SingleLeaguePlayer>("versus_player");
        m_Versus.Active = opponent is not null && type != SINGLE_CUP_RESULT_TYPE.CHAMPION;
        if (opponent is null) return;
        LeagueFaces.Show(opponent.userVexaKey, m_Face);
        m_Name.text = CTextData.GetTextFormat("LEAGUE_AGAINST", Login.teamName, opponent.TeamName);
    }

    IEnumerator CloseAfterDelay()
    {
        yield return Wait.Seconds(ReadingDuration);
        OnClose();
    }

    public void OnClickClose() => OnClose();
}

public enum SINGLE_CUP_RESULT_TYPE
{
    WIN = 0,
    LOSE = 1,
    CHAMPION = 2,

    /// <summary>The cup continues without the player.</summary>
    LOADING = 3,
}
