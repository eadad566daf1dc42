namespace Plumefrolic;

/// <summary>
/// Shots from off the green that came to the cup, by their length: 30 metres a step, the last step for all that are longer.
/// </summary>
public sealed class ChipInData
{
    public int[] chipInSuccess = new int[PlayerProfile.Steps];
    public int[] chipInAllCnt = new int[PlayerProfile.Steps];
}
