namespace Plumefrolic;

/// <content>The longest shot of a hole, and whose tee shot was longer.</content>
public sealed partial class CPlayer
{
    const int LeastParForDrives = 4;

    float m_fLongestShotThisHole;
    float m_fMyTeeShotDistance;
    float m_fOtherPlayerTeeShotDistance;
    bool m_bTeeShotChecked;

    public int m_nLongestShotNumber { get; private set; }

    public float GetLongestShot() => m_fLongestShotThisHole;

    public float GetTeeShotDistance() => m_fMyTeeShotDistance;

    void ResetLongestShot()
    {
        m_fLongestShotThisHole = m_fMyTeeShotDistance = m_fOtherPlayerTeeShotDistance = 0f;
        m_nLongestShotNumber = 0;
        m_bTeeShotChecked = false;
    }

    void CheckLongestShot()
    {
        if (m_fShotResultMoveDistXZ <= m_fLongestShotThisHole) return;
        m_fLongestShotThisHole = m_fShotResultMoveDistXZ;
        m_nLongestShotNumber = m_nShotResultShotCount;
    }

    /// <summary>A tee shot that ran out of time or out of the course is no long one.</summary>
    void JudgeTeeShot()
    {
        if (m_nShotResultShotCount == 1 && m_bIsTShot)
            m_fMyTeeShotDistance = m_bShotResultIsTimeOut || CTerrain.IsOBWaterTerrainType(m_eShotResultNextTerrainType) ? 0f : m_fShotResultMoveDistXZ;
        bool longest = CheckLongestTeeShot();
        m_eShotResultLongestTeeShotPoint = longest ? eSHOT_COMPENSATION.LONGEST_TEE_SHOT : eSHOT_COMPENSATION.TYPE_MAX;
        m_fShotResultTeeShotGapDist = longest ? m_fMyTeeShotDistance - m_fOtherPlayerTeeShotDistance : 0f;
    }

    /// <summary>Compares the tee shots once both are known.</summary>
    bool CheckLongestTeeShot()
    {
        if (m_bTeeShotChecked || Terrain.GetParNumber() < LeastParForDrives || m_fMyTeeShotDistance == 0f || m_fOtherPlayerTeeShotDistance == 0f) return false;
        m_bTeeShotChecked = true;
        if (m_fMyTeeShotDistance <= m_fOtherPlayerTeeShotDistance) return false;
        GetNetPlayer()?.mRoundingRecords.IncreaseLongestTeeShotCount();
        return true;
    }

    /// <summary>Online the server pays the strokes, but only the devices compare the tee shots.</summary>
    void TellLongestTeeShot(sGAME_NOT_GAME_SHOT2 msg)
    {
        bool told = false;
        for (int i = 0; i < msg.birdPointCnt; i++) told |= msg.birdPoints[i].type == eSHOT_COMPENSATION.LONGEST_TEE_SHOT;
        if (!told) Earn(msg, m_eShotResultLongestTeeShotPoint);
        else if (m_eShotResultLongestTeeShotPoint == eSHOT_COMPENSATION.TYPE_MAX) m_bTeeShotChecked = true;
    }

    /// <summary>The opponent has played the tee shot; 0 for one that doesn't count.</summary>
    public void SetLongestTeeShot(float otherplayerteeshotdist)
    {
        m_fOtherPlayerTeeShotDistance = otherplayerteeshotdist;
        if (m_bShotResultIsHoleIn) CheckLongestTeeShot();
    }
}
