/*
 * Holds fixed colours, set once when the class is initialised, and picks a colour by item rank.
 * Components come in two notations: the constructor takes fractions of 1, while FromBytes takes
 * shares of 255, and a fourth component is the opacity. ItemRankColor reads a private table and
 * falls back to a translucent white, so a rank outside the table never becomes an index.
 */
using System.Collections.Immutable;

namespace pv;

/// <summary>The colours that code gives to texts and pictures.</summary>
public static class pvColor
{
    /// <summary>
    /// Ordered by rank, with rank 1 at index 0: rank 6 reads index 5, (230, 142, 42). ItemRankColor
    /// states the upper bound 6 itself, so the table's length and that bound must change together;
    /// with one entry fewer, rank 6 would throw.
    /// </summary>
    static readonly ImmutableArray<Color> ItemRankColors =
    [
        Color.FromBytes(80, 134, 163), Color.FromBytes(26, 163, 8), Color.FromBytes(4, 138, 232), Color.FromBytes(227, 92, 50),
        Color.FromBytes(176, 82, 230), Color.FromBytes(230, 142, 42),
    ];

    public static Color FadeBlack { get; } = new(0f, 0f, 0f, 0.5f);
    public static Color SkyBlue { get; } = new(0.35f, 1f, 1f);
    public static Color Green { get; } = new(0.55f, 1f, 0f);
    public static Color Orange { get; } = new(1f, 0.7f, 0f);
    public static Color SmoothRed { get; } = new(1f, 0.25f, 0.25f);
    /// <summary>
    /// Equals the fallback of ItemRankColor, but that is written out separately, so changing one
    /// leaves the other as it is.
    /// </summary>
    public static Color TextColor { get; } = new(1f, 1f, 1f, 0.5f);
    /// <summary>
    /// White rather than black at zero opacity, so that a blend from here to opaque white changes
    /// only the opacity and doesn't pass through grey.
    /// </summary>
    public static Color TransparentColor { get; } = new(1f, 1f, 1f, 0f);
    /// <summary>
    /// Slightly paler than SmoothRed: 100 / 255 is about 0.39 for green and blue, against 0.25
    /// there.
    /// </summary>
    public static Color SmoothRed2 { get; } = Color.FromBytes(255, 100, 100);
    public static Color LockColor { get; } = Color.FromBytes(114, 114, 114);
    public static Color UnlockColor { get; } = Color.FromBytes(255, 255, 255);
    /// <summary>
    /// The opacity of 170 is two thirds of 255.
    /// </summary>
    public static Color CourseLockColor { get; } = Color.FromBytes(180, 180, 180, 170);
    public static Color OfflineColor { get; } = Color.FromBytes(199, 199, 199);
    public static Color CaddieOffColor { get; } = Color.FromBytes(255, 255, 255, 150);
    public static Color CostBlockColor { get; } = Color.FromBytes(255, 120, 120);
    public static Color StageNormalColor { get; } = Color.FromBytes(226, 238, 242, 200);
    public static Color StageLockColor { get; } = Color.FromBytes(226, 234, 236, 180);
    public static Color Stage1TeeColor { get; } = Color.FromBytes(241, 127, 122);
    public static Color Stage2TeeColor { get; } = Color.FromBytes(241, 220, 112);
    public static Color Stage3TeeColor { get; } = Color.FromBytes(246, 253, 240);
    public static Color Stage4TeeColor { get; } = Color.FromBytes(78, 207, 229);
    public static Color Stage5TeeColor { get; } = Color.FromBytes(95, 127, 151);
    public static Color CourseStarNormal { get; } = Color.FromBytes(54, 62, 79);
    public static Color CourseStarFull { get; } = Color.FromBytes(213, 124, 59);
    public static Color TrainingStarFull { get; } = Color.FromBytes(255, 249, 72);
    public static Color CostTrainingWhiteColor { get; } = Color.FromBytes(251, 255, 241);
    public static Color TheirMessageColor { get; } = Color.FromBytes(191, 224, 230);
    public static Color TheirMessageFontColor { get; } = Color.FromBytes(51, 84, 103);
    public static Color MyMessageColor { get; } = Color.FromBytes(243, 244, 209);
    public static Color MyMessageFontColor { get; } = Color.FromBytes(83, 57, 35);
    public static Color FriendMessageColor { get; } = Color.FromBytes(235, 194, 241);
    public static Color FriendMessageFontColor { get; } = Color.FromBytes(84, 50, 103);
    public static Color NoticeMessageColor { get; } = Color.FromBytes(69, 100, 126);
    public static Color NoticeNormalFontColor { get; } = Color.FromBytes(150, 217, 255);
    public static Color NoticeHighlightFontColor { get; } = Color.FromBytes(249, 254, 37);
    public static Color ClanMessageColor { get; } = Color.FromBytes(203, 225, 174);
    public static Color ClanMessageFontColor { get; } = Color.FromBytes(34, 53, 39);
    public static Color EmoticonLockColor { get; } = Color.FromBytes(200, 200, 200, 112);

    /// <summary>Ranks from 1 to 6; anything else is a faint white.</summary>
    public static Color ItemRankColor(int nItemRank, bool bIsMaxRank = false) =>
        nItemRank is >= 1 and <= 6 ? ItemRankColors[nItemRank - 1] : new Color(1f, 1f, 1f, 0.5f);
}
