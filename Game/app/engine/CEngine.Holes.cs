using System.Collections;

namespace Plumefrolic;

/// <content>The holes of the running round.</content>
public sealed partial class CEngine
{
    /// <summary>The hole in play, from 1; 0 before the first.</summary>
    public byte m_nRoundingIndex;

    /// <summary>The engine scene of the hole; its first three letters name the course.</summary>
    public string m_tSceneName = "";

    bool m_bInGameState;
    bool m_bHoleStart;
    bool m_bHoleTeeOffStart;
    bool m_bEndRound = true;

    public bool IsInGameState() => m_bInGameState && !CSceneMgr.Instance.IsSceneDemo();

    public bool IsInGamePacketState() => m_bInGameState;

    public bool IsHoleStart() => m_bHoleStart;

    public bool IsHoleTeeStart() => m_bHoleTeeOffStart;

    public bool IsRoundEnd() => m_bEndRound;

    /// <summary>Whether this device's player is stopping the gauge, when nothing else may take processing time.</summary>
    public bool IsGaugeRunState() =>
        IsInGameState() && CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true } && CGauge.Instance.m_bGaugeRunState;

    public void StartHole() => m_bHoleStart = true;

    public void StartHoleTeeOff() => m_bHoleTeeOffStart = true;

    public void EndRound() => m_bEndRound = true;

    public void LoadNextHole() => LoadHole((byte)(m_nRoundingIndex + 1));

    public void LoadHole(byte holeIndex)
    {
        if (Terrain.StartHole(holeIndex) is not { } hole)
        {
            Log.Error($"Stage {Terrain.mCurStage.mID} has no hole {holeIndex}.");
            SceneMainGame.LeaveBrokenRound("HOLE_START_FAILED");
            return;
        }
        m_nRoundingIndex = holeIndex;
        m_tSceneName = hole.mSceneName;
        m_bHoleStart = false;
        m_bHoleTeeOffStart = false;
        NextHoleSceneLoading(isLobby: false);
    }

    Routine? nextHoleRoutine;

    /// <summary>Called when the round ends during the pause before its next hole.</summary>
    public void CancelNextHole() => nextHoleRoutine?.Stop();

    /// <summary>Loads the next hole after a pause, and holds the packets back until its scene is there.</summary>
    public void LoadNextHoleDelay(float delay)
    {
        CancelNextHole(); // a watcher with a long loading time may be told of two holes at once
        nextHoleRoutine = StartRoutine(Load());

        IEnumerator Load()
        {
            yield return Wait.Seconds(delay);
            LoadAndHold();
        }
    }

    /// <summary>Skips the pause before the next hole, because the others are already playing it.</summary>
    /// <returns>False if there was none.</returns>
    public bool SkipPause()
    {
        if (nextHoleRoutine is not { Done: false }) return false;
        CancelNextHole();
        LoadAndHold();
        return true;
    }

    void LoadAndHold()
    {
        LoadNextHole();
        Network.HoldUntilHoleStarts();
    }

    static void NextHoleSceneLoading(bool isLobby)
    {
        MessageQueue.SendEvent("GameRule/EXIT_HOLE");
        CSceneMgr.Instance.LoadScene(nameof(SceneLoading), isLobby ? nameof(SceneDemo) : nameof(SceneMainGame));
    }

    /// <summary>Whether the round is over after the current hole.</summary>
    public bool ShouldShowCeremony() => Room.CurGameRule is { EndsRoundEarly: true } || IsLastHole;

    public bool IsLastHole => m_nRoundingIndex == Terrain.mCurStage.HoleCount;

    /// <summary>The name of the course's own music.</summary>
    public string HoleMusic => m_tSceneName[..3];
}
