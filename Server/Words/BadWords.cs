using System.Reflection;

namespace Plumefrolic.Server;

/// <summary>The words that names and messages must not contain, even if a game lets them through.</summary>
static class BadWords
{
    static readonly BannedWordTable Banned = Read();

    static BannedWordTable Read()
    {
        using var list = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream("banned")!);
        return new BannedWordTable(list.ReadToEnd());
    }

    public static string Mask(string text) => Banned.ApplyFilter(text, '*');
}
