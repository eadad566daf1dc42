/*
 * Turns the text of a movement file into CaddieMove objects, line by line. A clip line starts a
 * new movement and the key lines after it add to the latest one, so the order of lines matters. A
 * line that can't be read is reported with its number and reading goes on, so one run can show
 * several mistakes.
 */
using System.Numerics;
using static Plumefrolic.Content.SourceText;

namespace Plumefrolic.Content;

/// <summary>
/// Reads movements: "clip NAME seconds loop", then a line for each moment, "time channel numbers | channel numbers". A channel for both
/// sides, such as "arms", sets the left and the right one.
/// </summary>
static class CaddieMoveParser
{
    static readonly Dictionary<string, string[]> Pairs = new() { ["arms"] = ["armL", "armR"], ["feet"] = ["footL", "footR"] };

    public static List<CaddieMove> Read(PackContext context, string file)
    {
        var moves = new List<CaddieMove>();
        string[] lines = context.ReadText(file).Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            string line = lines[i].Split('#')[0].Trim();
            if (line.Length == 0) continue;
            try
            {
                string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                // A key line before the first clip has no movement to go to: moves[^1] throws, and
                // the line is reported like other unreadable ones.
                if (words[0] == "clip") moves.Add(new CaddieMove(words[1], Number(words[2]), loops: words.Contains("loop")));
                else ReadKey(moves[^1], line);
            }
            catch (Exception exception) when (exception is FormatException or IndexOutOfRangeException or ArgumentOutOfRangeException)
            {
                context.Error(file, i + 1, $"'{line}' can't be read: {exception.Message}");
            }
        }
        return moves;
    }

    static void ReadKey(CaddieMove move, string line)
    {
        int timeEnd = line.IndexOf(' ');
        float time = Number(line[..timeEnd]);
        // From "0.5 arms 10 20 | face 2", both arms get (10, 20, 0) and the face gets (2, 0, 0),
        // all at 0.5 seconds.
        foreach (string part in line[timeEnd..].Split('|'))
        {
            string[] words = part.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var value = new Vector3(NumberAt(words, 1), NumberAt(words, 2), NumberAt(words, 3));
            foreach (string channel in Pairs.GetValueOrDefault(words[0]) ?? [words[0]])
                if (CaddieMove.Channels.ContainsKey(channel)) move.Add(channel, time, value);
                else throw new FormatException($"unknown channel '{words[0]}'");
        }
    }

    static float NumberAt(string[] words, int index) => index < words.Length ? Number(words[index]) : 0f;
}
