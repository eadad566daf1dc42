namespace Plumefrolic;

/// <content>Tells the caddie of every shot that it may have wished for.</content>
public sealed partial class CPlayer
{
    void CountForCaddie()
    {
        if (!m_bMyPlayer || Room.IsMultiGame || m_bShotResultIsTimeOut) return;
        CaddieMissionManager wishes = CaddieMissionManager.Instance;
        wishes.IncreaseCaddieMissionCount(eCADDIE_MISSION.TIME, (int)(TurnPeriod.TotalSeconds - m_RemainTime));
        if (m_eLastTurnSpecialSkillGet != SKILL.COUNT) wishes.IncreaseCaddieMissionCount(eCADDIE_MISSION.SKILL_GET);
        if (!m_bShotResultIsPutting && m_eShotResultImpactZone == eIMPACT_ZONE.PERFECT)
            wishes.IncreaseCaddieMissionCount(eCADDIE_MISSION.SHOT_PERFECT);
        if (m_eShotResultNextTerrainType == eTERRAIN_TYPE.GREEN)
        {
            wishes.IncreaseCaddieMissionCount(eCADDIE_MISSION.APPROACH, (int)m_fShotResultRemainDistXZ + 1);
            if (CPlayerManager.GetOtherRoomPlayer() is { m_eBallTerrainGroup: not TERRAINGROUP.TG_GREEN } other && !other.IsHoleOut())
                wishes.IncreaseCaddieMissionCount(eCADDIE_MISSION.GREEN_FIRST);
        }
        if (!m_bShotResultIsHoleIn || m_eShotResultHoleScore > eSCORE.SCORE_PAR) return;
        wishes.IncreaseCaddieMissionCount(eCADDIE_MISSION.PAR);
        if (m_eShotResultHoleScore < eSCORE.SCORE_PAR) wishes.IncreaseCaddieMissionCount(eCADDIE_MISSION.BIRDIE);
        wishes.IncreaseCaddieMissionCount(eCADDIE_MISSION.SHOT_PUTTING, mCurShotRecord?.mPuttingCount ?? 0);
    }
}
