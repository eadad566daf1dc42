using System.Collections;

namespace Plumefrolic;

/// <summary>The season, or its finals, are over: where the player has come to.</summary>
public sealed class UIAwardDirection : UIPopupBase
{
    public const string STATE_KEY = "STATE_KEY";

    const float AWARD_SE_DELAY = 1.65f;

    public Lettering m_RankText;
    public Q4Text m_Description;
    public Image m_Badge;

    Action? endCallback;

    public enum eSTATE
    {
        POST_SEASON_ADVANCE = 0,
        POST_SEASON_ADVANCE_FAIL = 1,
        REWARD = 2,
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        EnableBackgroundClose = false;
        endCallback = metadata?.Get<Action>("next");
        eSTATE state = metadata.Get(STATE_KEY, eSTATE.REWARD);
        SingleModeData season = SingleModeManager.Instance.m_data;
        m_RankText.Content = LeagueTexts.Place(season.MyPlayer?.m_totalRankByPoint ?? 1).ToUpperInvariant();
        m_Description.TextKey = state switch
        {
            eSTATE.POST_SEASON_ADVANCE => "SINGLEMODE_117",
            eSTATE.POST_SEASON_ADVANCE_FAIL => "SINGLEMODE_118",
            _ => "SINGLEMODE_119",
        };
        UIUtil.ChangeSprite("Icons/", $"league-{season.Division}", m_Badge);
        StartRoutine(Sound());
    }

    static IEnumerator Sound()
    {
        SoundManager.Instance?.PlayGameSE("SE_UI_SingleMode_awards_ranking01", 1f);
        yield return Wait.Seconds(AWARD_SE_DELAY);
        SoundManager.Instance?.PlayGameSE("SE_UI_SingleMode_awards_ranking02", 1f);
    }

    /// <summary>There is only one way on.</summary>
    public override bool TouchBackButtonClose() => false;

    public void OnClickNext()
    {
        (Action? next, endCallback) = (endCallback, null);
        OnClose();
        next?.Invoke();
    }
}
