using NetMessage;
using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// One golfer's rank, name and score. Below the name lies a small ball for each stroke of par, which fill as they are played; after the
/// hole its result stands there.
/// </summary>
public sealed class UI_NameCard : Component
{
    const float RANKCHANGETIME = 2f;

    static readonly Color UnderPar = Color.Parse("#8CF0C9");
    static readonly Color Par = Color.Parse("#FFF9EC");
    static readonly Color OverPar = Color.Parse("#FF8A6B");

    public Lettering m_sCurRank;
    public Q4Text m_sCurName;
    public Lettering m_sCurScore;
    public Q4Text m_sHoleResult;
    public List<SceneObject> m_sStrokes = [];
    public List<SceneObject> m_sPlayedStrokes = [];
    public Q4Text m_sRankChange;

    long mHubID;
    int m_nCurRank = -1;
    int? m_nCurScore;
    int m_nCurShotCount = -1;
    bool m_bHoleOut;
    float m_fRankChangeTime;

    public int GetRank() => m_nCurRank;

    public void SetCurPlayer(NetPlayer player)
    {
        mHubID = player.userVexaKey;
        Object.Name = $"NameCard - {player.Name}";
        m_sCurName.text = player.ShownName;
        SetCurRank(1);
        m_sRankChange.Object.Active = false;
    }

    /// <summary>Reads the golfer's records. The count stands still while the ball flies.</summary>
    /// <returns>Whether anything is new.</returns>
    public bool Refresh()
    {
        if (RoomManager.Instance.GetPlayerByVexaID(mHubID) is not { } player) return false;
        PLAYERSTATE state = CPlayerManager.GetRoomPlayerByVexaID(mHubID)?.PlayerState ?? PLAYERSTATE.PS_INIT;
        if (state is >= PLAYERSTATE.PS_REPLAYSWING and < PLAYERSTATE.PS_SHOTEND) return false;
        byte hole = CTerrain.Instance.GetHoleIndex();
        Records records = player.mRoundingRecords.mRecords;
        bool holeOut = records.IsHoleEnd(hole);
        int strokes = records.GetHoleShotCount(hole) - (holeOut ? 0 : 1);
        int score = RoomManager.Instance.IsMatchRule ? player.mRoundingRecords.TotalMatchHoleRecord : player.mRoundingRecords.TotalScore;
        if (score == m_nCurScore && strokes == m_nCurShotCount && holeOut == m_bHoleOut) return false;
        SetCurScore(score);
        SetCurShotCount(strokes, holeOut);
        return true;
    }

    /// <param name="score">Strokes over par; in a match the holes by which this golfer leads.</param>
    public void SetCurScore(int score)
    {
        m_nCurScore = score;
        bool match = RoomManager.Instance.IsMatchRule;
        m_sCurScore.Content = match ? score.ToString("0UP;0DN;A\\S") : score.ToString("+0;-0;\\E");
        m_sCurScore.Color = score == 0 ? Par : score < 0 == match ? OverPar : UnderPar;
    }

    public void SetCurShotCount(int shotCount, bool holeOut)
    {
        (m_nCurShotCount, m_bHoleOut) = (shotCount, holeOut);
        int par = CTerrain.Instance.GetParNumber();
        for (int i = 0; i < m_sStrokes.Count; i++)
        {
            m_sStrokes[i].Active = !holeOut && i < Math.Max(par, shotCount);
            m_sPlayedStrokes[i].Active = i < shotCount;
        }
        m_sHoleResult.Object.Active = holeOut && !CTerrain.Instance.IsExtraHole();
        if (!m_sHoleResult.Object.Active) return;
        eSCORE result = CUtil.GetScore(shotCount, par);
        m_sHoleResult.text = CUtil.GetScoreText(result);
        m_sHoleResult.Color = result < eSCORE.SCORE_PAR ? UnderPar : result == eSCORE.SCORE_PAR ? Par : OverPar;
    }

    /// <summary>A change shows for a moment, with its size.</summary>
    public void SetCurRank(int rank)
    {
        int risen = m_nCurRank - rank;
        bool known = m_nCurRank > 0;
        m_nCurRank = rank;
        if (!known || risen != 0) m_sCurRank.Content = $"{rank}";
        if (!known || risen == 0) return;
        m_fRankChangeTime = RANKCHANGETIME;
        m_sRankChange.text = risen > 0 ? $"▲{risen}" : $"▼{-risen}";
        m_sRankChange.Color = risen > 0 ? UnderPar : OverPar;
        m_sRankChange.Object.Active = true;
    }

    /// <summary>Opens the score card, but not while the ball decides what will stand on it.</summary>
    public void OnClick()
    {
        if (RoomManager.Instance.IsReplayMode) return;
        PLAYERSTATE? state = CPlayerManager.MyPlayerInstance()?.PlayerState;
        if (state is null or PLAYERSTATE.PS_AIM or PLAYERSTATE.PS_STANDBY) UIWindowManager.Instance?.ShowHoleResult(eHOLE_RESULT_MODE.INGAME);
    }

    protected override void OnFrame()
    {
        if (m_fRankChangeTime <= 0f) return;
        m_fRankChangeTime -= Clock.Delta;
        if (m_fRankChangeTime <= 0f) m_sRankChange.Object.Active = false;
    }
}
