using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>Draws figures and things that move, in the light that falls on them.</summary>
internal sealed class BodyPainter(Tools tools)
{
    private readonly Vector4[] _bones = new Vector4[FigureMesh.MostBones * 3];
    private readonly Vector3[] _tints = new Vector3[FigureMesh.MostParts * 3 + 1];
    private readonly Vector3[] _flares = new Vector3[Flare.Most * 2];

    /// <summary>Draws some bodies of a view into what is drawn into at this moment.</summary>
    /// <param name="sun">What throws real shadows on near ones.</param>
    /// <param name="part">The only pixels that may be touched; null for all.</param>
    public void Draw(View view, List<Body> bodies, SunMap? sun = null, Clip? part = null)
    {
        for (var i = 0; i < view.Flares.Length; i++) (_flares[i * 2], _flares[i * 2 + 1]) = (view.Flares[i].At, view.Flares[i].Colour);
        Pass.Space(tools.Gl, blend: true);
        if (part is { } only) Pass.Within(tools.Gl, only);
        foreach (var body in bodies)
        {
            if (body.Shape is not { } shape) continue;
            var isSmall = !body.IsNear && shape.Bones.Length > 0;
            var program = isSmall ? tools.Use("small", "small") : tools.Use("lit", sun is not null && body.IsNear ? "lit-near" : "lit");
            if (sun is not null && body.IsNear) sun.Bind(program);
            program.Set("view", view.Lens.Matrix * Pass.Upright);
            program.Set("eye", view.Lens.Eye);
            SetLight(program, view.LightAt(body.Transform.Position));
            program.Set("touch", body.Touch);
            program.Set("mood", body.Mood);
            program.Set("flares", _flares);
            program.Set("tints", _tints.AsSpan(0, body.CopyTints(_tints)));
            // Capes and skirts show both sides. A small body costs by its corners, so both are drawn at once; a large one by its pixels, and
            // most inner ones are hidden as soon as the outer ones are there.
            if (isSmall) tools.Gl.Disable(EnableCap.CullFace);
            DrawShape(program, body, shape);
            if (isSmall) tools.Gl.Enable(EnableCap.CullFace);
            else
            {
                tools.Gl.CullFace(TriangleFace.Front);
                tools.Meshes.Get(shape).Draw();
                tools.Gl.CullFace(TriangleFace.Back);
            }
            body.WasShown();
        }
    }

    /// <summary>Draws only where bodies are, as the sun sees them.</summary>
    public void DrawShadows(ShaderProgram program, in Matrix4x4 view, List<Body> bodies)
    {
        program.Set("view", view);
        foreach (var body in bodies)
            if (body.ShadowShape is { } shape) DrawShape(program, body, shape);
    }

    private void DrawShape(ShaderProgram program, Body body, MeshData shape)
    {
        program.Set("bones", _bones.AsSpan(0, body.CopyBones(_bones)));
        tools.Meshes.Get(shape).Draw();
    }

    private static void SetLight(ShaderProgram program, in FigureLight light)
    {
        program.Set("sunWay", light.Way);
        program.Set("sun", light.Sun);
        program.Set("sky", light.Sky);
        program.Set("ground", light.Ground);
        program.Set("rim", light.Rim);
    }
}
