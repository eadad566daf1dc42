using System.Numerics;

namespace Engine;

/// <summary>
/// Shows text, rendered at its final size so that it is sharp in any window. Capitals are vertically centred in their line. The layout is
/// only calculated when something changes, not in each frame.
/// </summary>
public class Text : Graphic, ILayoutPart
{
    /// <summary>How far the base line lies below the middle of the capitals.</summary>
    const float BaselineOffset = 0.36f;

    readonly TextShape shape = new();
    readonly List<TextLine> lines = [];
    readonly List<PlacedGlyph> placedGlyphs = [];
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

    bool mustShape = true;
    bool mustBreak = true;
    bool mustPlace = true;
    Vector2 sizeAtBreak;
    Vector2 textSize;
    float measuredWidth = -1f;
    Vector2 measuredSize;
    float shownSize;
    float placedScale;
    float placedWidth;
    float placedHeight;
    int placedGeneration;

    /// <summary>A glyph where it is drawn, in pixels from the rectangle's corner.</summary>
    struct PlacedGlyph
    {
        public Raster Raster;
        public float X, Y;
        public Color? Color;
    }

    /// <summary>The width of an outline, as a share of the letters' size.</summary>
    const float OutlineWidth = 0.07f;

    static readonly Vector2[] OutlineDirections =
        [new(-1f, 0f), new(1f, 0f), new(0f, -1f), new(0f, 1f), new(-0.7f, -0.7f), new(0.7f, -0.7f), new(-0.7f, 0.7f), new(0.7f, 0.7f)];

    /// <summary>The colour of the outline; null for none.</summary>
    [Optional] public Color? Outline { get; set; }

    /// <summary>The text to show. Derived classes decide what a change means.</summary>
    public virtual string Content { get => text; set => SetContent(value); }

    [Optional] public Font? Font { get => font; set => SetField(ref font, value, ref mustShape); }

    public float Size { get => size; set => SetField(ref size, value, ref mustBreak); }

    /// <summary>The height of a line as a share of the size.</summary>
    public float LineHeight { get => lineHeight; set => SetField(ref lineHeight, value, ref mustBreak); }

    /// <summary>Breaks lines at the rectangle's width.</summary>
    public bool Wrap { get => wrap; set => SetField(ref wrap, value, ref mustBreak); }

    /// <summary>Shrinks the text between the two sizes until it fits the rectangle.</summary>
    public bool BestFit { get => bestFit; set => SetField(ref bestFit, value, ref mustBreak); }

    public int MinSize { get => minSize; set => SetField(ref minSize, value, ref mustBreak); }

    /// <summary>The size of a fitted text that has room; 0 for <see cref="Size"/>.</summary>
    public int MaxSize { get => maxSize; set => SetField(ref maxSize, value, ref mustBreak); }

    public TextAnchor Align { get => align; set => SetField(ref align, value, ref mustPlace); }

    /// <summary>Whether marks such as &lt;size=20&gt; change the style.</summary>
    public bool Rich { get => rich; set => SetField(ref rich, value, ref mustShape); }

    /// <summary>Gives all digits the same width, for changing numbers.</summary>
    public bool Tabular { get => tabular; set => SetField(ref tabular, value, ref mustShape); }

    /// <summary>How many letters are shown; -1 for all.</summary>
    public int VisibleLetters { get => visibleLetters; set => SetField(ref visibleLetters, value, ref mustPlace); }

    /// <summary>The size after fitting.</summary>
    public float ShownSize
    {
        get
        {
            UpdateLines();
            return shownSize;
        }
    }

    /// <summary>How wide the text is on one line, at its full size.</summary>
    public float PreferredWidth => Measure(float.MaxValue).X;

    /// <summary>How high the text is at its full size, wrapped at the present width if it wraps.</summary>
    public float PreferredHeight => Measure(wrap ? Rect.Size.X : float.MaxValue).Y;

    /// <summary>How high the text would be at another size.</summary>
    public float GetHeightAt(float size)
    {
        UpdateShape();
        return shape.Break(wrap ? Rect.Size.X : float.MaxValue, size, FullSize, lineHeight).Y;
    }

    Vector2 ILayoutPart.PreferredSize => new(PreferredWidth, PreferredHeight);

    public int LineCount
    {
        get
        {
            UpdateLines();
            return lines.Count;
        }
    }

    /// <summary>The place in the text without marks at which a line begins.</summary>
    public int GetLineStart(int line)
    {
        UpdateLines();
        int first = lines[line].Start;
        return first < shape.Glyphs.Count ? shape.Glyphs[first].Letter : shape.Letters.Length;
    }

    /// <summary>Whether a point, in the rectangle's coordinates, is on the first occurrence of a word.</summary>
    public bool IsWordAt(string word, Vector2 point)
    {
        UpdateLines();
        int start = FindWord(shape.Letters, word);
        if (start < 0) return false;
        Area area = Rect.Bounds;
        float lineTop = area.Top - (area.Height - textSize.Y) * align.ToVerticalFraction();
        foreach (TextLine line in lines)
        {
            float x = area.X + (area.Width - line.Width) * align.ToHorizontalFraction();
            for (int i = line.Start; i < line.End && point.Y <= lineTop && point.Y > lineTop - line.Height; i++)
            {
                Glyph glyph = shape.VisualGlyphs[i];
                float width = glyph.Advance * GetGlyphSize(glyph);
                if (glyph.Letter >= start && glyph.Letter < start + word.Length && point.X >= x && point.X < x + width) return true;
                x += width;
            }
            lineTop -= line.Height;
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
        mustShape = true;
    }

    /// <summary>The position of a caret before this letter, in the rectangle's coordinates.</summary>
    internal Vector2 GetCaretPosition(int letter)
    {
        UpdateLines();
        Area area = Rect.Bounds;
        float y = area.Top - (area.Height - textSize.Y) * align.ToVerticalFraction();
        for (int i = 0; i < lines.Count; i++)
        {
            TextLine line = lines[i];
            bool isLast = i == lines.Count - 1;
            if (!isLast && lines[i + 1].Start < shape.Glyphs.Count && shape.Glyphs[lines[i + 1].Start].Letter <= letter)
            {
                y -= line.Height;
                continue;
            }
            return new Vector2(area.X + (area.Width - line.Width) * align.ToHorizontalFraction() + GetCaretOffset(letter, line),
                y - line.Height / 2f);
        }
        return area.Center;
    }

    /// <summary>The distance from a line's left end to the near side of a letter or, after the last one, to its far side.</summary>
    float GetCaretOffset(int letter, TextLine line)
    {
        if (line.Start == line.End) return 0f;
        int index = line.Start;
        while (index < line.End && shape.Glyphs[index].Letter < letter) index++;
        bool isAfterLast = index == line.End;
        Glyph target = shape.Glyphs[isAfterLast ? index - 1 : index];
        (float widthBefore, float ownWidth, bool isFound) = (0f, 0f, false);
        for (int i = line.Start; i < line.End; i++)
        {
            Glyph glyph = shape.VisualGlyphs[i];
            if (isFound && glyph.Letter != target.Letter) break;
            isFound |= glyph.Letter == target.Letter;
            if (isFound) ownWidth += glyph.Advance * GetGlyphSize(glyph);
            else widthBefore += glyph.Advance * GetGlyphSize(glyph);
        }
        return shape.IsRightToLeft(target) == isAfterLast ? widthBefore : widthBefore + ownWidth;
    }

    /// <summary>The size of a text that has room.</summary>
    protected float FullSize => !bestFit ? size : maxSize == 0 ? (int)size : maxSize;

    float GetGlyphSize(in Glyph glyph) =>
        shape.Style(glyph).Size is > 0f and var markedSize ? markedSize * shownSize / FullSize : shownSize;

    static void SetField<T>(ref T field, T value, ref bool stale)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        stale = true;
    }

    void UpdateShape()
    {
        if (!mustShape) return;
        mustShape = false;
        mustBreak = true;
        shape.Read(text, font ?? Font.Main, rich, tabular);
    }

    Vector2 Measure(float width)
    {
        UpdateShape();
        if (mustBreak || measuredWidth != width)
            (measuredWidth, measuredSize) = (width, shape.Break(width, FullSize, FullSize, lineHeight));
        return measuredSize;
    }

    void UpdateLines()
    {
        UpdateShape();
        Vector2 rectSize = Rect.Size;
        if (!mustBreak && (sizeAtBreak == rectSize || !wrap && !bestFit)) return;
        if (mustBreak) measuredWidth = -1f;
        mustBreak = false;
        mustPlace = true;
        sizeAtBreak = rectSize;
        shownSize = bestFit ? FindFittingSize(rectSize) : size;
        textSize = shape.Break(wrap ? rectSize.X : float.MaxValue, shownSize, FullSize, lineHeight, lines);
    }

    /// <summary>The largest whole size at which the capitals of all lines lie inside.</summary>
    float FindFittingSize(Vector2 rectSize)
    {
        int high = (int)FullSize, low = Math.Min(minSize, high);
        while (low < high)
        {
            int candidate = (low + high + 1) / 2;
            Vector2 neededSize = shape.Break(wrap ? rectSize.X : float.MaxValue, candidate, FullSize, lineHeight);
            if (neededSize.X <= rectSize.X + 0.5f && neededSize.Y - candidate * (lineHeight - 1f) <= rectSize.Y + 0.5f) low = candidate;
            else high = candidate - 1;
        }
        return low;
    }

    internal override void Draw(UIPainter painter)
    {
        if (text.Length == 0) return;
        UpdateLines();
        PixelFrame frame = GetPixelFrame(painter);
        if (mustPlace || placedScale != frame.Scale || placedGeneration != UIAtlas.Generation
            || placedWidth != frame.Width || placedHeight != frame.Height)
            Place(frame);
        Color ink = GetInkColor(painter);
        if (Outline is { } outline) DrawOutline(painter, frame, painter.PackColor(outline with { A = outline.A * ink.A }));
        Rgba color = painter.PackColor(ink);
        var fade = new Color(1f, 1f, 1f, ink.A);
        foreach (ref readonly PlacedGlyph glyph in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(placedGlyphs))
        {
            bool hasOwnColor = glyph.Color is not null && painter.DisabledTextColor is null;
            painter.Draw(frame, glyph.Raster, glyph.X, glyph.Y, hasOwnColor ? painter.PackColor(glyph.Color!.Value * fade) : color);
        }
    }

    void DrawOutline(UIPainter painter, in PixelFrame frame, Rgba color)
    {
        float distance = MathF.Max(shownSize * OutlineWidth * frame.Scale, 1f);
        foreach (ref readonly PlacedGlyph glyph in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(placedGlyphs))
            foreach (Vector2 direction in OutlineDirections)
                painter.Draw(frame, glyph.Raster, glyph.X + direction.X * distance, glyph.Y + direction.Y * distance, color);
    }

    void Place(in PixelFrame frame)
    {
        mustPlace = false;
        (placedScale, placedGeneration, placedWidth, placedHeight) = (frame.Scale, UIAtlas.Generation, frame.Width, frame.Height);
        placedGlyphs.Clear();
        float y = (frame.Height - textSize.Y * frame.Scale) * align.ToVerticalFraction();
        foreach (TextLine line in lines)
        {
            float x = (frame.Width - line.Width * frame.Scale) * align.ToHorizontalFraction();
            float baseline = MathF.Round(y + (line.Height / 2f + shownSize * BaselineOffset) * frame.Scale);
            for (int i = line.Start; i < line.End; i++)
            {
                Glyph glyph = shape.VisualGlyphs[i];
                float pixels = GetGlyphSize(glyph) * frame.Scale;
                if (visibleLetters < 0 || glyph.Letter < visibleLetters)
                    Place(glyph, x + glyph.OffsetX * pixels, baseline - MathF.Round(glyph.OffsetY * pixels), pixels);
                x += glyph.Advance * pixels;
            }
            y += line.Height * frame.Scale;
        }
    }

    void Place(in Glyph glyph, float x, float y, float pixels)
    {
        float quarters = MathF.Round(x * 4f);
        float column = MathF.Floor(quarters / 4f);
        if (GlyphArt.Get(new GlyphLook(glyph.Face, glyph.Id, pixels, (int)(quarters - column * 4f))) is not { } raster) return;
        placedGlyphs.Add(
            new PlacedGlyph { Raster = raster, X = column + raster.Left, Y = y + raster.Top, Color = shape.Style(glyph).Color });
    }
}
