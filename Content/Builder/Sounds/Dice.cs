using System.Text;

namespace Plumefrolic.Content;

/// <summary>Random numbers that follow from a name, so that a recipe always gives the same file.</summary>
sealed class Dice
{
    uint state;

    public Dice(string name)
    {
        state = 2166136261;
        foreach (byte letter in Encoding.UTF8.GetBytes(name)) state = (state ^ letter) * 16777619;
        if (state == 0) state = 1;
    }

    /// <summary>The next number from 0 to below 1.</summary>
    public double Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return state / 4294967296.0;
    }
}
