namespace Plumefrolic;

/// <summary>Converts the toggles for all golfers to and from one number, with a bit for each.</summary>
static class GolferToggles
{
    /// <param name="availableGolfers">The golfers that the player can choose.</param>
    public static void Show(Q4Toggle[] toggles, int golferBits, IEnumerable<eCHAR_TYPE> availableGolfers)
    {
        for (int i = 0; i < toggles.Length; i++)
        {
            toggles[i].Object.Active = availableGolfers.Contains((eCHAR_TYPE)i);
            toggles[i].SetQuietly((golferBits & 1 << i) != 0);
        }
    }

    public static int Read(Q4Toggle[] toggles) => Enumerable.Range(0, toggles.Length).Sum(i => toggles[i].IsOn ? 1 << i : 0);
}
