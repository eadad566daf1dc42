using Plumefrolic.Content;

namespace Plumefrolic.Tests;

/// <summary>The holes of the first course, read once.</summary>
static class LarkspurBay
{
    public const int HoleCount = 18;

    static readonly Dictionary<int, HoleGround> Grounds = [];

    public static string GetHoleFile(int hole) => System.IO.Path.Combine(ContentFolders.Sources(), $"courses/c01/hole-{hole:00}.json");

    public static HoleGround GetGround(int hole)
    {
        lock (Grounds)
        {
            if (!Grounds.TryGetValue(hole, out HoleGround? ground))
                Grounds[hole] = ground = new HoleGround(HoleFile.Parse(File.ReadAllText(GetHoleFile(hole))));
            return ground;
        }
    }
}
