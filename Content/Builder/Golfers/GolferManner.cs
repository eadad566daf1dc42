using System.Globalization;

namespace Plumefrolic.Content;

/// <summary>
/// How one golfer varies the shared movements: "D02 chest.0*0.9 move.1+-0.01" reduces the first number of chest by a tenth, measured from
/// its usual value, and the second of move by a centimetre. Some words describe the body itself.
/// </summary>
sealed class GolferManner
{
    readonly List<(GolferChannel Channel, int Number, bool Scales, float Amount)> rules = [];

    /// <summary>How stiffly hair and cloth swing.</summary>
    public float Spring { get; private set; } = 1f;

    /// <summary>How stout the trunk is.</summary>
    public float Waist { get; private set; } = 1f;

    /// <summary>How far apart the hands lie on a grip.</summary>
    public float Grip { get; private set; } = 1f;

    public static GolferManner Read(PackContext context, string file, string golfer)
    {
        var manner = new GolferManner();
        context.ReadWords(file, words =>
        {
            if (words[0] != golfer) return;
            foreach (string word in words.Skip(1)) manner.Add(word);
        });
        return manner;
    }

    void Add(string word)
    {
        int sign = word.IndexOfAny(['*', '+']);
        float amount = float.Parse(word[(sign + 1)..], CultureInfo.InvariantCulture);
        string[] name = word[..sign].Split('.');
        switch (name[0])
        {
            case "spring":
                Spring = amount;
                break;
            case "waist":
                Waist = amount;
                break;
            case "grip":
                Grip = amount;
                break;
            default:
                rules.Add((GolferChannels.Parse(name[0]), int.Parse(name[1], CultureInfo.InvariantCulture), word[sign] == '*', amount));
                break;
        }
    }

    public float[] Apply(GolferChannel channel, float[] values)
    {
        float[] own = values;
        foreach ((GolferChannel changed, int number, bool scales, float amount) in rules)
        {
            if (changed != channel) continue;
            if (ReferenceEquals(own, values)) own = [.. values];
            float usual = channel.DefaultValues()[number];
            own[number] = scales ? usual + (own[number] - usual) * amount : own[number] + amount;
        }
        return own;
    }
}
