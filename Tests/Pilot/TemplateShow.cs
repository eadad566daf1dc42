using Engine;

namespace Plumefrolic.Pilot;

/// <summary>Takes a picture of a single template, so that whoever writes a screen sees it at once, without playing up to it.</summary>
static class TemplateShow
{
    const string Templates = "Bundle/Default/Prefabs/UI_BUNDLE/";

    /// <summary>Time for all opening motions to end.</summary>
    const float Settled = 1f;

    public static int Run(string name, PilotOptions options)
    {
        options = options with { Window = true, Pictures = options.Pictures ?? "pictures" };
        using var pilot = new GamePilot(options, Console.WriteLine);
        CTextData.Instance.Parse();
        SceneObject canvas = SceneObject.WithRect("Canvas");
        canvas.Add<UICanvas>();
        SceneObject ground = SceneObject.WithRect("Backdrop", canvas.Transform);
        ground.Rect.Fill();
        ground.Add<TextureImage>().Texture = Backdrop();
        if (Assets.Load<Template>(Templates + name) is not { } template) return 1;
        template.Make(canvas.Transform);
        pilot.Seconds(Settled);
        pilot.Picture(name);
        pilot.Say($"{UIStage.DrawCalls} draw calls");
        return pilot.Errors.Count == 0 ? 0 : 1;
    }

    /// <summary>A course on a bright day: what most screens have behind them.</summary>
    static Texture Backdrop()
    {
        using Stream stream = typeof(TemplateShow).Assembly.GetManifestResourceStream("backdrop.jpg")!;
        using var bytes = new MemoryStream();
        stream.CopyTo(bytes);
        return Texture.FromFile("backdrop", bytes.ToArray());
    }
}
