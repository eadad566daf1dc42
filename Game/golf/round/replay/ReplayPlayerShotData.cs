namespace Plumefrolic;

/// <summary>A recorded shot: how it was struck, and what came of it.</summary>
public sealed class ReplayPlayerShotData
{
    /// <summary>Seconds after the address.</summary>
    public float Time { get; set; }

    public SHOT_INFO1 ShotInfo1 { get; set; } = new();

    public SHOT_INFO_EX ShotInfoEx { get; set; } = new();

    public void CopyShotInfo(SHOT_INFO1 shot) => PacketSerializer.Copy(shot, ShotInfo1);

    public void CopyShotInfoEX(SHOT_INFO_EX shot) => PacketSerializer.Copy(shot, ShotInfoEx);
}
