using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// What the cards of all rounds share: the name, and below it a small ball for each stroke of par, which fill as they are played. After the
/// hole its result stands there.
/// </summary>
public abstract class UI_NameCardBase : Component
{
    protected static readonly Color UnderPar = Color.Parse("#8CF0C9");
    protected static readonly Color Par = Color.Parse("#FFF9EC");
    protected static readonly Color OverPar = Color.Parse("#FF8A6B");

    /// <summary>What a ball takes of the row, with the space beside it.</summary>
    const float BallWidth = 14f;

    public Q4Text m_sCurName;
    public Q4Text m_sHoleResult;
    public UIRect m_sStrokeRow;
    public List<SceneObject> m_sStrokes = [];
    public List<SceneObject> m_sPlayedStrokes = [];
    [Optional] public UIConnectionMarks? m_sMarks;
    [Optional] public UIEmoticonShow? m_sEmoticon;

    int? m_shotCount;
    bool m_bHoleOut;

    protected long HubID { get; private set; }

    protected NetPlayer? Participant => Room.GetPlayerByVexaID(HubID);

    protected CPlayer? Golfer => CPlayerManager.GetRoomPlayerByVexaID(HubID);

    public virtual void SetCurPlayer(NetPlayer player)
    {
        HubID = player.userVexaKey;
        m_sMarks?.Init(player);
        Object.Name = $"NameCard - {player.Name}";
        bool isPart = player == Room.m_tMyPlayer && Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY;
        m_sCurName.text = isPart ? CUtil.GetCharacterName(player.CharType) : player.ShownName; // in a story the player is one of its golfers
    }

    /// <summary>Reads the golfer's records. The count stands still while the ball flies, but for who has just come to look.</summary>
    /// <returns>Whether anything is new.</returns>
    public bool Refresh() => Participant is { } player && (m_shotCount is null || Golfer is not { IsSkipShotCountUpdate: true }) && Refresh(player);

    protected abstract bool Refresh(NetPlayer player);

    /// <returns>Whether it is a new one.</returns>
    protected bool RefreshShotCount(NetPlayer player)
    {
        byte hole = CTerrain.Instance.GetHoleIndex();
        Records records = player.mRoundingRecords.mRecords;
        bool holeOut = HasScore(records, hole);
        int strokes = records.GetHoleShotCount(hole) - (holeOut ? 0 : 1);
        if (!holeOut && records.IsHoleEnd(hole)) strokes = Math.Max(strokes, m_shotCount ?? 0); // the ball that isn't in costs one more only when the hole is judged
        if (strokes == m_shotCount && holeOut == m_bHoleOut) return false;
        SetCurShotCount(strokes, holeOut);
        return true;
    }

    /// <summary>Whether the strokes of a hole are all that it took.</summary>
    protected virtual bool HasScore(Records records, byte hole) => records.IsHoleEnd(hole);

    protected static void ShowScores() => UIWindowManager.Instance?.ShowHoleResult(eHOLE_RESULT_MODE.INGAME);

    /// <summary>Opens the score card, but not while a ball decides what will stand on it. Whoever waits for the other side's stroke has time to read it.</summary>
    protected static void ShowScoresAtRest()
    {
        PLAYERSTATE? state = CPlayerManager.CurPlayerInstance()?.PlayerState;
        if (!Room.IsReplayMode && state is null or PLAYERSTATE.PS_AIM or PLAYERSTATE.PS_STANDBY) ShowScores();
    }

    public void SetCurShotCount(int shotCount, bool holeOut)
    {
        (m_shotCount, m_bHoleOut) = (shotCount, holeOut);
        int par = CTerrain.Instance.GetParNumber(), balls = Math.Max(par, shotCount);
        m_sStrokeRow.LocalScale = new Vector3(MathF.Min(1f, m_sStrokeRow.Size.X / (balls * BallWidth))); // many of them are smaller
        for (int i = 0; i < m_sStrokes.Count; i++)
        {
            m_sStrokes[i].Active = !holeOut && i < balls;
            m_sPlayedStrokes[i].Active = i < shotCount;
        }
        m_sHoleResult.Object.Active = holeOut && !CTerrain.Instance.IsExtraHole();
        if (!m_sHoleResult.Object.Active) return;
        eSCORE result = CUtil.GetScore(shotCount, par);
        m_sHoleResult.text = CUtil.GetScoreText(result);
        m_sHoleResult.Color = result < eSCORE.SCORE_PAR ? UnderPar : result == eSCORE.SCORE_PAR ? Par : OverPar;
    }
}
