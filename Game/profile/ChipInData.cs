namespace Plumefrolic;

/// <summary>Chip-ins and attempts by distance, in steps of 30 metres. The last step includes all longer shots.</summary>
public sealed class ChipInData
{
    public int[] chipInSuccess = new int[PlayerProfile.StepCount];
    public int[] chipInAllCnt = new int[PlayerProfile.StepCount];
}
