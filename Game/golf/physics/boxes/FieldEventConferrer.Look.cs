using System.Numerics;

namespace Plumefrolic;

/// <content>
/// The look of the boxes: a ring on the ground below a rotating jewel with pictures of the possible skills, or a parcel with a ribbon. The
/// object for the course skill is part of the hole, and is surrounded by light until it has taken the ball.
/// </content>
public sealed partial class FieldEventConferrer
{
    const int Sides = 72;
    const float AboveGround = 0.06f;
    const float RingWidth = 0.5f;

    /// <summary>The height of the beam of light that makes the box visible from the tee.</summary>
    const float BeamHeight = 34f;
    const float BeamWidth = 1.6f;
    const int Facets = 6;

    /// <summary>
    /// Metres from the box within which golfers see no beam, because it would fill the screen and make aiming impossible.
    /// </summary>
    const float NEAR_ITEM_DISTANCE = 10f;

    /// <summary>
    /// The jewel's size as a fraction of its distance from the camera, so that it is visible from the tee but never hides the ball; its
    /// limits are in metres.
    /// </summary>
    const float JewelSize = 0.05f;
    const float MinJewelSize = 0.7f;
    const float MaxJewelSize = 10f;
    const float ParcelSize = 0.55f;
    const float SKILL_ICON_TIME = 0.5f;

    /// <summary>Relative to the jewel.</summary>
    const float IconSize = 0.9f;
    const int IconPixels = 128;

    /// <summary>The diameter of the ring around the object for the course skill, in metres.</summary>
    const float CourseSkillDiameter = 17f;

    /// <summary>
    /// Metres from the camera at which a box starts to fade and at which it is invisible, so that it doesn't block the view when the camera
    /// follows a ball past it.
    /// </summary>
    const float FadeStartDistance = 6f;
    const float InvisibleDistance = 2f;

    static readonly Color Gold = Color.Parse("FFD25E");
    static readonly Color Violet = Color.Parse("7E5FE0");
    static readonly Color Sky = Color.Parse("8FE6FF");

    readonly QuadMesh ring = new("BoxRing");
    SceneObject? boxObject;
    MeshRenderer? boxRenderer;

    /// <summary>The parts of an item box from a template, which fade together.</summary>
    List<MeshRenderer> parts = [];

    /// <summary>Shows the possible skills, one picture of the sheet after another.</summary>
    MeshRenderer? card;
    int pictureCount;
    int shownPicture = -1;
    IReadOnlyList<SKILL> skills = [];
    bool near;

    public void ShowSkills(IReadOnlyList<SKILL> newSkills)
    {
        if (ReferenceEquals(newSkills, skills)) return;
        skills = newSkills;
        Sprite[] icons = [.. newSkills.Select(static skill => CSkillData.Instance.GetSkill(skill) is { } info
            ? ResourceLoader.Load<Sprite>(PathData.IMAGE_INGAME_PATH + info.m_skillIcon) : null).OfType<Sprite>()];
        (pictureCount, shownPicture) = (icons.Length, -1);
        card!.Materials[0].Texture = pictureCount > 0 ? Sprite.CreateSheet("Skills", icons, IconPixels) : null;
    }

    void InitLook()
    {
        if (boxRenderer is null) CreateLook();
        SetNearItem(false);
    }

    void SetNearItem(bool isNear)
    {
        near = isNear;
        ring.Clear();
        if (Type == TYPE.SKILL) DrawRing(Diameter, Gold, beam: !near);
        else if (Type == TYPE.COURSESKILL) DrawRing(CourseSkillDiameter, Sky, beam: false);
        ring.Show();
    }

    bool IsGolferNear => CPlayerManager.CurPlayerInstance() is { } golfer
        && CUtil.GetDistXZ(golfer.m_sBallSourcePosition, Transform.Position) < Diameter / 2f + NEAR_ITEM_DISTANCE;

    void CreateLook()
    {
        boxRenderer = ring.AddRenderer(new SceneObject("Boundary"));
        boxRenderer.Transform.SetParent(Transform, keepWorld: false);
        if (Type == TYPE.COURSESKILL) return;
        if (Type == TYPE.ITEM && CreateFromTemplate()) return;
        boxObject = new SceneObject("Thing");
        boxObject.Transform.SetParent(Transform, keepWorld: false);
        boxRenderer = boxObject.Add<MeshRenderer>();
        boxRenderer.Mesh = Type == TYPE.SKILL ? CreateJewel() : CreateParcel();
        boxRenderer.Materials =
            [new Material(Type == TYPE.SKILL ? "Plain" : "Toon") { Outline = 1.2f, Color = Type == TYPE.SKILL ? Violet : Color.White }];
        if (Type == TYPE.SKILL) card = CreateSkillCard();
    }

    /// <summary>Creates the item box from the template in its table row, if there is one.</summary>
    bool CreateFromTemplate()
    {
        string name = FieldEventData.Instance.GetFieldItemData(SETITEM_GAMEMODE.MATCH)?.resource ?? "";
        if (name == "" || ResourceLoader.LoadPrefab(PathData.PREFAB_FIELDEVENT_PATH + name) is not { } template) return false;
        boxObject = template.Create(Transform);
        parts = boxObject.GetAllInChildren<MeshRenderer>();
        boxRenderer = parts[0];
        return true;
    }

    /// <summary>Creates a picture that always faces the camera.</summary>
    MeshRenderer CreateSkillCard()
    {
        var newObject = new SceneObject("Icon");
        newObject.Transform.SetParent(Transform, keepWorld: false);
        newObject.Add<FX_Billboard>();
        MeshRenderer picture = newObject.Add<MeshRenderer>();
        picture.Mesh = new Mesh("Icon", [Corner(1f, 1f), Corner(-1f, 1f), Corner(-1f, -1f), Corner(1f, -1f)], [0, 1, 2, 0, 2, 3]);
        picture.CastsShadow = false;
        var material = new Material("Plain") { Blend = Blend.Alpha, TwoSided = true };
        material.SetKeyword("SHINING", isOn: true);
        picture.Materials = [material];
        newObject.Add<SpriteAtlasUVSetter>();
        return picture;

        static Vertex Corner(float x, float y) =>
            new(new Vector3(x, y, 0f) * (IconSize / 2f), Vector3.UnitZ, new Vector2(1f - x, 1f - y) / 2f, Rgba.White);
    }

    /// <summary>The ring follows the ground, so that no bump hides a part of it.</summary>
    void DrawRing(float diameter, Color color, bool beam)
    {
        for (int i = 0; i < Sides; i++)
        {
            (Vector3 outerFrom, Vector3 innerFrom) = GetRingEdge(i, diameter);
            (Vector3 outerTo, Vector3 innerTo) = GetRingEdge(i + 1, diameter);
            ring.Add(outerFrom, outerTo, innerTo, innerFrom, color.WithAlpha(i % 2 == 0 ? 0.95f : 0.6f));
            Vector3 center = ToGround(Vector3.Zero);
            ring.Add(innerFrom, innerTo, center, center, color.WithAlpha(0.28f), color.WithAlpha(0.04f));
        }
        if (!beam) return;
        foreach (Vector3 side in (ReadOnlySpan<Vector3>)[Vector3.UnitX, Vector3.UnitZ, Vector3.Normalize(new Vector3(1f, 0f, 1f)),
            Vector3.Normalize(new Vector3(1f, 0f, -1f))])
        {
            (Vector3 half, Vector3 up) = (side * (BeamWidth / 2f), Vector3.UnitY * BeamHeight);
            ring.Add(half, -half, up - half, up + half, color.WithAlpha(0.3f), color.WithAlpha(0f));
        }
    }

    (Vector3 Outer, Vector3 Inner) GetRingEdge(int side, float diameter)
    {
        (float sin, float cos) = MathF.SinCos(side * MathF.Tau / Sides);
        var outward = new Vector3(cos, 0f, sin);
        return (ToGround(outward * (diameter / 2f)), ToGround(outward * (diameter / 2f - RingWidth)));
    }

    /// <summary>Measured from the box.</summary>
    Vector3 ToGround(Vector3 offset) =>
        offset with { Y = Terrain.GetTerrainHeight(Transform.Position + offset) - Transform.Position.Y + AboveGround };

    /// <summary>A cut stone that glows: each facet has its own brightness.</summary>
    static Mesh CreateJewel()
    {
        var stone = new QuadMesh("Jewel");
        (Vector3 tip, Vector3 table) = (new Vector3(0f, -0.75f, 0f), new Vector3(0f, 0.4f, 0f));
        for (int i = 0; i < Facets; i++)
        {
            (Vector3 from, Vector3 to) = (Corner(i), Corner(i + 1));
            (Vector3 upFrom, Vector3 upTo) = (table + from * 0.6f, table + to * 0.6f);
            float light = i % 2 == 0 ? 1f : 0.82f;
            stone.Add(tip, tip, to, from, Grey(light * 0.78f), Grey(light * 0.9f));
            stone.Add(from, to, upTo, upFrom, Grey(light * 0.95f));
            stone.Add(upFrom, upTo, table, table, Rgba.White);
        }
        stone.Show();
        return stone.Mesh;

        static Vector3 Corner(int side)
        {
            (float sin, float cos) = MathF.SinCos(side * MathF.Tau / Facets);
            return new Vector3(cos * 0.55f, 0f, sin * 0.55f);
        }

        static Rgba Grey(float light) => new Color(light, light, light);
    }

    static Mesh CreateParcel()
    {
        Rgba paper = Color.Parse("FF7A62"), ribbon = Color.Parse("FFF7E6");
        return new MeshBuilder()
            .Box(Vector3.Zero, Vector3.One, paper)
            .Box(Vector3.Zero, new Vector3(0.22f, 1.03f, 1.03f), ribbon)
            .Box(Vector3.Zero, new Vector3(1.03f, 1.03f, 0.22f), ribbon)
            .Ball(new Vector3(-0.16f, 0.58f, 0f), 0.15f, ribbon)
            .Ball(new Vector3(0.16f, 0.58f, 0f), 0.15f, ribbon)
            .Build("Parcel");
    }

    void Animate()
    {
        if (boxRenderer is null) return;
        if (boxObject is null)
        {
            boxRenderer.Alpha = State == STATE.GET ? Math.Clamp(1f - secondsOpen / WAIT_TIME, 0f, 1f)
                : 0.75f + 0.25f * MathF.Sin(Clock.Time * 3f);
            return;
        }
        if (near != IsGolferNear) SetNearItem(!near);
        float size = Type == TYPE.SKILL
            ? Math.Clamp(Vector3.Distance(RoundCamera.m_sCurPos, Transform.Position) * JewelSize, MinJewelSize, MaxJewelSize)
            : ParcelSize;
        boxObject.Transform.LocalScale = new Vector3(size);
        float height = Type == TYPE.SKILL ? 1.5f + size : Height / 2f;
        float rise = State == STATE.GET ? secondsOpen * 6f : 0f;
        boxObject.Transform.LocalPosition = new Vector3(0f, height + 0.15f * MathF.Sin(Clock.Time * 2f) + rise, 0f);
        Vector3 toEye = RoundCamera.m_sCurPos - boxObject.Transform.Position;
        float distance = toEye.Length();
        boxRenderer.Alpha = Math.Clamp((distance - InvisibleDistance) / (FadeStartDistance - InvisibleDistance), 0f, 1f);
        foreach (MeshRenderer renderer in parts) renderer.Alpha = boxRenderer.Alpha;
        boxObject.Transform.LocalEuler = new Vector3(0f, Clock.Time * 70f % 360f, 0f);
        if (card is not null)
            UpdateSkillCard(card, size, boxObject.Transform.Position + toEye * (size * 0.65f / MathF.Max(distance, 0.1f)));
    }

    /// <summary>Keeps the picture on the visible side of the jewel.</summary>
    void UpdateSkillCard(MeshRenderer card, float size, Vector3 point)
    {
        card.Enabled = pictureCount > 0;
        if (pictureCount > 0 && (int)(Clock.Time / SKILL_ICON_TIME) % pictureCount is var now && now != shownPicture)
        {
            shownPicture = now;
            card.Materials[0].SetVector(Material.TextureArea, new Vector4(1f / pictureCount, 1f, (float)now / pictureCount, 0f));
            card.Object.Get<SpriteAtlasUVSetter>()!.UpdateArea();
        }
        card.Alpha = boxRenderer!.Alpha;
        (card.Transform.LocalScale, card.Transform.Position) = (new Vector3(size), point);
    }
}
