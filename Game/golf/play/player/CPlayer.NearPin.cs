namespace Plumefrolic;

/// <content>The near-pin game: a few balls from the same place, and only what they leave to the pin counts.</content>
public sealed partial class CPlayer
{
    /// <summary>How many balls have been played.</summary>
    int NearPinShots => GetHoleShotCount() - 1;

    bool IsNearPinOver => Room.IsNearPinGame && NearPinShots >= MinigameManager.MINIGAME_TOTAL_SHOT_COUNT;

    /// <summary>A lost ball has got nowhere.</summary>
    void NoteNearPinShot()
    {
        float left = m_bShotResultIsHoleIn ? 0f
            : CTerrain.IsOBWaterTerrainType(m_eShotResultNextTerrainType) ? CUtil.GetDistXZ(m_sShotResultStartPos, Terrain.GetHolePos())
            : m_fShotResultRemainDistXZ;
        MinigameManager.Instance.SetRemainDistanceListAsShotNumber(NearPinShots, left);
        Hud?.ShowNearPinShot(NearPinShots, left);
    }

    void EndNearPinGame()
    {
        GetNetPlayer()?.MakeHoleResult();
        Round?.FinishRound();
    }
}
