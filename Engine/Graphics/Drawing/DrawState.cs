using Raylib_cs;

namespace Engine;

/// <summary>The graphics card's state for blending, depth and culling.</summary>
static class DrawState
{
    const int Back = 1;
    const int Front = 0;

    /// <summary>Call this before selecting a shader, because a change of the blend mode makes the 2D layer reset its own shader.</summary>
    /// <param name="isFading">Whether to draw a solid surface as a transparent one.</param>
    /// <param name="isMirrored">Whether the triangles have the reverse winding order.</param>
    public static void Set(Material material, ShaderVariant variant, bool isFading, bool isMirrored)
    {
        bool writesColor = (variant & ShaderVariant.Depth) == 0;
        Rlgl.ColorMask(writesColor, writesColor, writesColor, writesColor);
        Blend blend = isFading && material.Blend == Blend.Opaque ? Blend.Alpha : material.Blend;
        SetBlend(blend);
        if (material.WritesDepth ?? material.Blend == Blend.Opaque) Rlgl.EnableDepthMask();
        else Rlgl.DisableDepthMask();
        if (material.ShowsThrough) Rlgl.DisableDepthTest();
        else Rlgl.EnableDepthTest();
        if (material.TwoSided)
        {
            Rlgl.DisableBackfaceCulling();
            return;
        }
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(isMirrored ? Back : Front);
    }

    static void SetBlend(Blend blend)
    {
        if (blend == Blend.Opaque)
        {
            Rlgl.DisableColorBlend();
            return;
        }
        Rlgl.EnableColorBlend();
        (int source, int target) = blend switch
        {
            Blend.Add => (Rlgl.ONE, Rlgl.ONE),
            Blend.Multiply => (Rlgl.DST_COLOR, Rlgl.ZERO),
            _ => (Rlgl.ONE, Rlgl.ONE_MINUS_SRC_ALPHA),
        };
        Rlgl.SetBlendFactors(source, target, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.Custom);
    }

    /// <summary>Restricts drawing and clearing to this part of the picture until the scissor test is disabled.</summary>
    public static void SetViewport(int x, int y, int width, int height)
    {
        Rlgl.Viewport(x, y, width, height);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(x, y, width, height);
    }

    public static void BeginWorld()
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
    }

    /// <summary>Restores the state that 2D drawing expects.</summary>
    public static void EndWorld()
    {
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableDepthTest();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(Back);
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }
}
