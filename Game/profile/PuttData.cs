namespace Plumefrolic;

/// <summary>First putts of holes by their length: 2 metres a step, the last step for all that are longer.</summary>
public sealed class PuttData
{
    public int[] puttSuccess = new int[PlayerProfile.Steps];
    public int[] puttAllCnt = new int[PlayerProfile.Steps];
}
