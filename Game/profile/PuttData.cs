namespace Plumefrolic;

/// <summary>First putts on greens by distance, in steps of 2 metres. The last step includes all longer putts.</summary>
public sealed class PuttData
{
    public int[] puttSuccess = new int[PlayerProfile.StepCount];
    public int[] puttAllCnt = new int[PlayerProfile.StepCount];
}
