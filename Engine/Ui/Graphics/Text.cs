using System.Numerics;

namespace Engine;

/// <summary>
/// Shows text, rendered at its final size so that it is sharp in any window. Capitals are vertically centred in their line. The layout is
/// only calculated when something changes, not in each frame.
/// </summary>
public class Text : Graphic, ILayoutPart
{
    /// <summary>How far the base line lies below the middle of the capitals.</summary>
    const float BaseLine = 0.36f;

    readonly TextShape shape = new();
    readonly List<TextLine> lines = [];
    readonly List<Sign> signs = [];
    string text = "";
    Font? font;
    float size = 17f;
    float lineHeight = 1.36f;
    bool wrap;
    bool bestFit;
    int minSize = 8;
    int maxSize;
    TextAnchor align = TextAnchor.MiddleCenter;
    bool rich = true;
    bool tabular;
    int visibleLetters = -1;

    bool reshape = true;
    bool rebreak = true;
    bool replace = true;
    Vector2 brokenFor;
    Vector2 whole;
    float measuredFor = -1f;
    Vector2 measured;
    float shownSize;
    float placedScale;
    float placedWidth;
    float placedHeight;
    int placedGeneration;

    /// <summary>A glyph where it is drawn, in pixels from the rectangle's corner.</summary>
    struct Sign
    {
        public Raster Raster;
        public float X, Y;
        public Color? Color;
    }

    /// <summary>The width of an outline, as a share of the letters' size.</summary>
    const float OutlineWidth = 0.07f;

    static readonly Vector2[] Around =
        [new(-1f, 0f), new(1f, 0f), new(0f, -1f), new(0f, 1f), new(-0.7f, -0.7f), new(0.7f, -0.7f), new(-0.7f, 0.7f), new(0.7f, 0.7f)];

    /// <summary>The colour of the outline; null for none.</summary>
    [Optional] public Color? Outline { get; set; }

    /// <summary>The text to show. Derived classes decide what a change means.</summary>
    public virtual string Content { get => text; set => SetContent(value); }

    [Optional] public Font? Font { get => font; set => Change(ref font, value, ref reshape); }

    public float Size { get => size; set => Change(ref size, value, ref rebreak); }

    /// <summary>The height of a line as a share of the size.</summary>
    public float LineHeight { get => lineHeight; set => Change(ref lineHeight, value, ref rebreak); }

    /// <summary>Breaks lines at the rectangle's width.</summary>
    public bool Wrap { get => wrap; set => Change(ref wrap, value, ref rebreak); }

    /// <summary>Shrinks the text between the two sizes until it fits the rectangle.</summary>
    public bool BestFit { get => bestFit; set => Change(ref bestFit, value, ref rebreak); }

    public int MinSize { get => minSize; set => Change(ref minSize, value, ref rebreak); }

    /// <summary>The size of a fitted text that has room; 0 for <see cref="Size"/>.</summary>
    public int MaxSize { get => maxSize; set => Change(ref maxSize, value, ref rebreak); }

    public TextAnchor Align { get => align; set => Change(ref align, value, ref replace); }

    /// <summary>Whether marks such as &lt;size=20&gt; change the style.</summary>
    public bool Rich { get => rich; set => Change(ref rich, value, ref reshape); }

    /// <summary>Gives all digits the same width, for changing numbers.</summary>
    public bool Tabular { get => tabular; set => Change(ref tabular, value, ref reshape); }

    /// <summary>How many letters are shown; -1 for all.</summary>
    public int VisibleLetters { get => visibleLetters; set => Change(ref visibleLetters, value, ref replace); }

    /// <summary>The size after fitting.</summary>
    public float ShownSize
    {
        get
        {
            Break();
            return shownSize;
        }
    }

    /// <summary>How wide the text is on one line, at its full size.</summary>
    public float PreferredWidth => Measure(float.MaxValue).X;

    /// <summary>How high the text is at its full size, wrapped at the present width if it wraps.</summary>
    public float PreferredHeight => Measure(wrap ? Rect.Size.X : float.MaxValue).Y;

    /// <summary>How high the text would be at another size.</summary>
    public float HeightAt(float size)
    {
        Shape();
        return shape.Break(wrap ? Rect.Size.X : float.MaxValue, size, FullSize, lineHeight).Y;
    }

    Vector2 ILayoutPart.PreferredSize => new(PreferredWidth, PreferredHeight);

    public int LineCount
    {
        get
        {
            Break();
            return lines.Count;
        }
    }

    /// <summary>The place in the text without marks at which a line begins.</summary>
    public int LineStart(int line)
    {
        Break();
        int first = lines[line].Start;
        return first < shape.Glyphs.Count ? shape.Glyphs[first].Letter : shape.Letters.Length;
    }

    /// <summary>Whether a point, in the rectangle's coordinates, is on the first occurrence of a word.</summary>
    public bool IsAt(string word, Vector2 point)
    {
        Break();
        int from = FindWord(shape.Letters, word);
        if (from < 0) return false;
        Area area = Rect.Bounds;
        float top = area.Top - (area.Height - whole.Y) * align.Down();
        foreach (TextLine line in lines)
        {
            float x = area.X + (area.Width - line.Width) * align.Across();
            for (int i = line.Start; i < line.End && point.Y <= top && point.Y > top - line.Height; i++)
            {
                Glyph glyph = shape.Seen[i];
                float width = glyph.Advance * SizeOf(glyph);
                if (glyph.Letter >= from && glyph.Letter < from + word.Length && point.X >= x && point.X < x + width) return true;
                x += width;
            }
            top -= line.Height;
        }
        return false;
    }

    /// <summary>
    /// Finds a word. A match inside a longer word only counts if the word doesn't occur on its own, because some languages write without
    /// spaces.
    /// </summary>
    static int FindWord(string letters, string word)
    {
        int first = letters.IndexOf(word, StringComparison.Ordinal);
        for (int from = first; from >= 0; from = letters.IndexOf(word, from + 1, StringComparison.Ordinal))
        {
            int end = from + word.Length;
            if ((from == 0 || !char.IsLetterOrDigit(letters[from - 1])) && (end == letters.Length || !char.IsLetterOrDigit(letters[end])))
                return from;
        }
        return first;
    }

    protected void SetContent(string value)
    {
        if (text == value) return;
        text = value;
        reshape = true;
    }

    /// <summary>The position of a caret before this letter, in the rectangle's coordinates.</summary>
    internal Vector2 CaretAt(int letter)
    {
        Break();
        Area area = Rect.Bounds;
        float y = area.Top - (area.Height - whole.Y) * align.Down();
        for (int i = 0; i < lines.Count; i++)
        {
            TextLine line = lines[i];
            bool last = i == lines.Count - 1;
            if (!last && lines[i + 1].Start < shape.Glyphs.Count && shape.Glyphs[lines[i + 1].Start].Letter <= letter)
            {
                y -= line.Height;
                continue;
            }
            return new Vector2(area.X + (area.Width - line.Width) * align.Across() + CaretOffset(letter, line), y - line.Height / 2f);
        }
        return area.Center;
    }

    /// <summary>The distance from a line's left end to the near side of a letter or, after the last one, to its far side.</summary>
    float CaretOffset(int letter, TextLine line)
    {
        if (line.Start == line.End) return 0f;
        int place = line.Start;
        while (place < line.End && shape.Glyphs[place].Letter < letter) place++;
        bool isBehind = place == line.End;
        Glyph found = shape.Glyphs[isBehind ? place - 1 : place];
        (float before, float own, bool isThere) = (0f, 0f, false);
        for (int i = line.Start; i < line.End; i++)
        {
            Glyph glyph = shape.Seen[i];
            if (isThere && glyph.Letter != found.Letter) break;
            isThere |= glyph.Letter == found.Letter;
            if (isThere) own += glyph.Advance * SizeOf(glyph);
            else before += glyph.Advance * SizeOf(glyph);
        }
        return shape.IsRightToLeft(found) == isBehind ? before : before + own;
    }

    /// <summary>The size of a text that has room.</summary>
    protected float FullSize => !bestFit ? size : maxSize == 0 ? (int)size : maxSize;

    float SizeOf(in Glyph glyph) => shape.Style(glyph).Size is > 0f and var marked ? marked * shownSize / FullSize : shownSize;

    static void Change<T>(ref T field, T value, ref bool stale)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        stale = true;
    }

    void Shape()
    {
        if (!reshape) return;
        reshape = false;
        rebreak = true;
        shape.Read(text, font ?? Font.Main, rich, tabular);
    }

    Vector2 Measure(float width)
    {
        Shape();
        if (rebreak || measuredFor != width)
            (measuredFor, measured) = (width, shape.Break(width, FullSize, FullSize, lineHeight));
        return measured;
    }

    void Break()
    {
        Shape();
        Vector2 room = Rect.Size;
        if (!rebreak && (brokenFor == room || !wrap && !bestFit)) return;
        if (rebreak) measuredFor = -1f;
        rebreak = false;
        replace = true;
        brokenFor = room;
        shownSize = bestFit ? Fit(room) : size;
        whole = shape.Break(wrap ? room.X : float.MaxValue, shownSize, FullSize, lineHeight, lines);
    }

    /// <summary>The largest whole size at which the capitals of all lines lie inside.</summary>
    float Fit(Vector2 room)
    {
        int high = (int)FullSize, low = Math.Min(minSize, high);
        while (low < high)
        {
            int center = (low + high + 1) / 2;
            Vector2 needed = shape.Break(wrap ? room.X : float.MaxValue, center, FullSize, lineHeight);
            if (needed.X <= room.X + 0.5f && needed.Y - center * (lineHeight - 1f) <= room.Y + 0.5f) low = center;
            else high = center - 1;
        }
        return low;
    }

    internal override void Draw(UIPainter painter)
    {
        if (text.Length == 0) return;
        Break();
        PixelFrame frame = Frame(painter);
        if (replace || placedScale != frame.Scale || placedGeneration != UIAtlas.Generation
            || placedWidth != frame.Width || placedHeight != frame.Height)
            Place(frame);
        Color ink = InkOf(painter);
        if (Outline is { } edge) DrawOutline(painter, frame, painter.Pack(edge with { A = edge.A * ink.A }));
        Rgba color = painter.Pack(ink);
        var fade = new Color(1f, 1f, 1f, ink.A);
        foreach (ref readonly Sign sign in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(signs))
        {
            bool hasOwn = sign.Color is not null && painter.DisabledTextColor is null;
            painter.Draw(frame, sign.Raster, sign.X, sign.Y, hasOwn ? painter.Pack(sign.Color!.Value * fade) : color);
        }
    }

    void DrawOutline(UIPainter painter, in PixelFrame frame, Rgba color)
    {
        float reach = MathF.Max(shownSize * OutlineWidth * frame.Scale, 1f);
        foreach (ref readonly Sign sign in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(signs))
            foreach (Vector2 way in Around)
                painter.Draw(frame, sign.Raster, sign.X + way.X * reach, sign.Y + way.Y * reach, color);
    }

    void Place(in PixelFrame frame)
    {
        replace = false;
        (placedScale, placedGeneration, placedWidth, placedHeight) = (frame.Scale, UIAtlas.Generation, frame.Width, frame.Height);
        signs.Clear();
        float y = (frame.Height - whole.Y * frame.Scale) * align.Down();
        foreach (TextLine line in lines)
        {
            float x = (frame.Width - line.Width * frame.Scale) * align.Across();
            float foot = MathF.Round(y + (line.Height / 2f + shownSize * BaseLine) * frame.Scale);
            for (int i = line.Start; i < line.End; i++)
            {
                Glyph glyph = shape.Seen[i];
                float pixels = SizeOf(glyph) * frame.Scale;
                if (visibleLetters < 0 || glyph.Letter < visibleLetters)
                    Place(glyph, x + glyph.OffsetX * pixels, foot - MathF.Round(glyph.OffsetY * pixels), pixels);
                x += glyph.Advance * pixels;
            }
            y += line.Height * frame.Scale;
        }
    }

    void Place(in Glyph glyph, float x, float y, float pixels)
    {
        float quarters = MathF.Round(x * 4f);
        float whole = MathF.Floor(quarters / 4f);
        if (GlyphArt.Get(new GlyphLook(glyph.Face, glyph.Id, pixels, (int)(quarters - whole * 4f))) is not { } raster) return;
        signs.Add(new Sign { Raster = raster, X = whole + raster.Left, Y = y + raster.Top, Color = shape.Style(glyph).Color });
    }
}
