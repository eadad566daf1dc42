using System.Text;
using System.Text.RegularExpressions;

namespace Plumefrolic.Content;

/// <summary>
/// Packs the glow of improved clubs: one file for each kind of glow, in which "{4 8 14 22}" gives a number for each of the four levels. The
/// game looks up the glow by the kind of club. Golfers who wait for their turn have the faintest one.
/// </summary>
sealed partial class ClubGlowPacker : IPacker
{
    const string Folder = "objects/clubs";
    const int Levels = 4;

    /// <summary>Drivers and woods, irons, wedges. Putters don't glow.</summary>
    const string Clubs = "DIK";

    public IEnumerable<PackJob> Plan(SourceFolder sources) =>
        sources.Files(Folder, "*.xml").Select(file => new PackJob(file, 2, [file], context => Pack(context, file)));

    static void Pack(PackContext context, string file)
    {
        string text = context.ReadText(file);
        byte[] faint = Encoding.UTF8.GetBytes(SelectLevel(text, 0));
        for (int level = 0; level < Levels; level++)
        {
            string glow = SelectLevel(text, level);
            var faults = new List<TemplateFault>();
            Template.Read(file, glow, new PartLibrary(), faults);
            foreach (TemplateFault fault in faults) context.Error(fault.File, fault.Line, fault.Message);
            foreach (char club in Clubs)
            {
                string name =
                    $"{PathData.EFFECT_PREFAB_CLUB_PATH}EFF_{Path.GetFileNameWithoutExtension(file)}_type_H_{club}_{level + 1:00}";
                context.Write(name + ".xml", Encoding.UTF8.GetBytes(glow));
                context.Write(name + "_Opp.xml", faint);
            }
        }
    }

    static string SelectLevel(string text, int level) => ByLevel().Replace(text, numbers => numbers.Groups[1].Value.Split(' ')[level]);

    [GeneratedRegex(@"\{([-0-9. ]+)\}")]
    private static partial Regex ByLevel();
}
