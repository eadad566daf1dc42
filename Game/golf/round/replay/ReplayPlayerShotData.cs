namespace Plumefrolic;

/// <summary>A recorded shot: how it was struck, and what came of it.</summary>
public sealed class ReplayPlayerShotData
{
    /// <summary>Seconds after the address.</summary>
    public float Time { get; set; }

    public SHOT_INFO1 ShotInfo { get; } = new();

    public SHOT_INFO_EX ShotInfoEX { get; } = new();

    public void CopyShotInfo(SHOT_INFO1 shot) => PacketSerializer.Copy(shot, ShotInfo);

    public void CopyShotInfoEX(SHOT_INFO_EX shot) => PacketSerializer.Copy(shot, ShotInfoEX);
}
