using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>A part that swings round its joint like a weight on a spring.</summary>
/// <param name="Tip">The other end at rest, relative to the joint.</param>
/// <param name="Frequency">Swings per second.</param>
/// <param name="Damping">0 swings for ever, 1 not at all.</param>
/// <param name="Weight">How much it hangs down, 0 to 1.</param>
/// <param name="MaxAngle">The largest angle from its rest direction, in degrees.</param>
sealed record LoosePart(int Bone, LoosePart.Kind PartKind, Vector3 Tip, float Frequency, float Damping, float Weight, float MaxAngle)
{
    public enum Kind
    {
        Feather,
        Bobble,
        Skirt,
        Tail,
        Scarf,
    }

    /// <summary>Skirts are too heavy for the breeze.</summary>
    public bool IsMovedByWind => PartKind != Kind.Skirt;

    /// <summary>Hangs on chest and arms instead of going through them.</summary>
    public bool CollidesWithBody => PartKind is Kind.Tail or Kind.Scarf;

    /// <summary>All loose parts of a golfer, those above first.</summary>
    public static IEnumerable<LoosePart> Find(GolferBody body)
    {
        Vector3 Place(string name) => body.RestPositions[body.Find(name)];

        for (int i = 0; i < 4; i++)
        {
            bool front = i < 2;
            int sign = i % 2 * 2 - 1;
            string name = $"Bip01 Xtra01_Skirt_{(front ? 'F' : 'S')}_{(sign < 0 ? 'L' : 'R')}";
            Vector3 tip = front ? new Vector3(sign * 0.05f, -0.28f, 0.11f) : new Vector3(sign * 0.12f, -0.28f, 0f);
            yield return new LoosePart(body.Find(name), Kind.Skirt, tip, 2.6f, 0.45f, 0f, 30f);
        }
        Vector3 feather = Place("Bip01 Xtra03_Feather2") - Place("Bip01 Xtra03_Feather1");
        yield return new LoosePart(body.Find("Bip01 Xtra03_Feather1"), Kind.Feather, feather, 3.6f, 0.22f, 0f, 38f);
        yield return new LoosePart(body.Find("Bip01 Xtra03_Feather2"), Kind.Feather, feather, 2.7f, 0.18f, 0f, 38f);
        yield return new LoosePart(body.Find("Bip01 Xtra04_Bobble"), Kind.Bobble, new Vector3(0f, 0.08f, 0f), 3.2f, 0.16f, 0f, 80f);
        foreach (LoosePart link in Chain(body, "Bip01 Xtra05_Tail", 3, Kind.Tail, 2.3f, 0.3f, 0.30f, 0.10f)) yield return link;
        foreach (LoosePart link in Chain(body, "Bip01 Xtra06_Scarf", 4, Kind.Scarf, 1.9f, 0.2f, 0.26f, 0.25f)) yield return link;
    }

    /// <summary>Each link swings slower than the one above. The last one has the length and direction of the one before.</summary>
    static IEnumerable<LoosePart> Chain(GolferBody body, string name, int links, Kind kind,
        float frequency, float frequencyStep, float damping, float weight)
    {
        Vector3 tip = Vector3.Zero;
        for (int i = 1; i <= links; i++)
        {
            int bone = body.Find(name + i);
            if (i < links) tip = body.RestPositions[body.Find(name + (i + 1))] - body.RestPositions[bone];
            yield return new LoosePart(bone, kind, tip, frequency - frequencyStep * (i - 1), damping, weight, 80f);
        }
    }
}
