using System.Globalization;

namespace Plumefrolic.Content;

/// <summary>
/// How one golfer varies the shared movements: "D02 chest.0*0.9 move.1+-0.01" reduces the first number of chest by a tenth, measured from
/// its usual value, and the second of move by a centimetre. Some words describe the body itself.
/// </summary>
sealed class GolferManner
{
    readonly List<(GolferChannel Channel, int Number, bool IsFactor, float Amount)> rules = [];

    /// <summary>How stiffly hair and cloth swing.</summary>
    public float SpringFactor { get; private set; } = 1f;

    /// <summary>How stout the trunk is.</summary>
    public float WaistFactor { get; private set; } = 1f;

    /// <summary>How far apart the hands lie on a grip.</summary>
    public float GripFactor { get; private set; } = 1f;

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
                SpringFactor = amount;
                break;
            case "waist":
                WaistFactor = amount;
                break;
            case "grip":
                GripFactor = amount;
                break;
            default:
                rules.Add((GolferChannels.Parse(name[0]), int.Parse(name[1], CultureInfo.InvariantCulture), word[sign] == '*', amount));
                break;
        }
    }

    public float[] Apply(GolferChannel channel, float[] values)
    {
        float[] varied = values;
        foreach ((GolferChannel ruleChannel, int number, bool isFactor, float amount) in rules)
        {
            if (ruleChannel != channel) continue;
            if (ReferenceEquals(varied, values)) varied = [.. values];
            float defaultValue = channel.DefaultValues()[number];
            varied[number] = isFactor ? defaultValue + (varied[number] - defaultValue) * amount : varied[number] + amount;
        }
        return varied;
    }
}
