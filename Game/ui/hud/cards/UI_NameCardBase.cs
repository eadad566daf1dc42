using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// The common parts of the cards in all rounds: the name and the number of the stroke. After the hole, the number is replaced by the name
/// of the result, if the score has one.
/// </summary>
public abstract class UI_NameCardBase : Component
{
    protected static readonly Color UnderParColor = Color.Parse("#8CF0C9");
    protected static readonly Color ParColor = Color.Parse("#FFF9EC");
    protected static readonly Color OverParColor = Color.Parse("#FF8A6B");

    public Q4Text m_sCurName;
    public Q4Text m_sHoleResult;
    public UIStrokeCount m_sStrokes;
    [Optional] public UIConnectionMarks? m_sMarks;
    [Optional] public UIEmoticonShow? m_sEmoticon;

    int? m_shotCount;
    bool m_bHoleOut;

    protected long PlayerKey { get; private set; }

    protected NetPlayer? Player => Room.GetPlayerByVexaID(PlayerKey);

    protected CPlayer? Golfer => CPlayerManager.GetRoomPlayerByVexaID(PlayerKey);

    public virtual void SetCurPlayer(NetPlayer player)
    {
        PlayerKey = player.userVexaKey;
        m_sMarks?.Init(player);
        Object.Name = $"NameCard - {player.Name}";
        bool playsRole = player == Room.m_tMyPlayer && Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY;
        // In a story, the player takes the role of one of its golfers.
        m_sCurName.text = playsRole ? CUtil.GetCharacterName(player.CharType) : player.DisplayName;
    }

    /// <summary>
    /// Updates the card from the golfer's records. While the ball moves, the number of strokes doesn't change, but it is always shown at
    /// first.
    /// </summary>
    /// <returns>Whether anything has changed.</returns>
    public bool Refresh() =>
        Player is { } player && (m_shotCount is null || Golfer is not { IsSkipShotCountUpdate: true }) && Refresh(player);

    protected abstract bool Refresh(NetPlayer player);

    /// <returns>Whether the number has changed.</returns>
    protected bool RefreshShotCount(NetPlayer player)
    {
        byte hole = Terrain.GetHoleIndex();
        Records records = player.mRoundingRecords.mRecords;
        bool holeOut = HasScore(records, hole);
        int strokes = records.GetHoleShotCount(hole);
        // A ball that isn't in the cup adds a stroke only once the result of the hole is decided.
        if (!holeOut && records.IsHoleEnd(hole)) strokes = Math.Max(strokes, m_shotCount ?? 0);
        if (strokes == m_shotCount && holeOut == m_bHoleOut) return false;
        SetCurShotCount(strokes, holeOut);
        return true;
    }

    /// <summary>Whether the strokes of a hole are its final score.</summary>
    protected virtual bool HasScore(Records records, byte hole) => records.IsHoleEnd(hole);

    protected static void ShowScores() => UIWindowManager.Instance?.ShowHoleResult(eHOLE_RESULT_MODE.INGAME);

    /// <summary>
    /// Opens the score card, but not while a ball is moving that will change it. While the opponent aims, there is time to read it.
    /// </summary>
    protected static void ShowScoresAtRest()
    {
        PLAYERSTATE? state = CPlayerManager.CurPlayerInstance()?.PlayerState;
        if (!Room.IsReplayMode && state is null or PLAYERSTATE.PS_AIM or PLAYERSTATE.PS_STANDBY) ShowScores();
    }

    public void SetCurShotCount(int shotCount, bool holeOut)
    {
        (m_shotCount, m_bHoleOut) = (shotCount, holeOut);
        eSCORE result = CUtil.GetScore(shotCount);
        m_sHoleResult.Object.Active = holeOut && result <= eSCORE.SCORE_PLUS6;
        m_sStrokes.Object.Active = !m_sHoleResult.Object.Active;
        m_sStrokes.Show(shotCount);
        if (!m_sHoleResult.Object.Active) return;
        m_sHoleResult.text = Terrain.IsExtraHole() ? CTextData.GetText(CConst.GPSHOTRESULTTEXT[(int)eSHOT_COMPENSATION.CHIPIN])
            : CUtil.GetScoreText(result);
        m_sHoleResult.Color = result < eSCORE.SCORE_PAR ? UnderParColor : result == eSCORE.SCORE_PAR ? ParColor : OverParColor;
    }
}
