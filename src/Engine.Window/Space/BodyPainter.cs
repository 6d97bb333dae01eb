using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>Draws figures and things that move, in the light that falls on them.</summary>
internal sealed class BodyPainter(Tools tools)
{
    private readonly Vector4[] _bones = new Vector4[FigureMesh.MostBones * 3];
    private readonly Vector3[] _tints = new Vector3[FigureMesh.MostParts * 3 + 1];

    /// <summary>Draws some bodies of a view into what is drawn into at this moment.</summary>
    /// <param name="sun">What throws real shadows on near ones.</param>
    public void Draw(View view, List<Body> bodies, SunMap? sun = null)
    {
        Pass.Space(tools.Gl, blend: true, bothSides: true); // capes and skirts show both sides
        foreach (var body in bodies)
        {
            if (body.Shape is not { } shape) continue;
            var program = tools.Use("lit", sun is not null && body.IsNear ? "lit-near" : "lit");
            if (sun is not null && body.IsNear) sun.Bind(program);
            program.Set("view", view.Lens.Matrix * Pass.Upright);
            program.Set("eye", view.Lens.Eye);
            SetLight(program, view.LightAt(body.Place.Position));
            program.Set("touch", body.Touch);
            program.Set("mood", body.Mood);
            program.Set("tints", _tints.AsSpan(0, body.CopyTints(_tints)));
            DrawShape(program, body, shape);
            body.WasShown();
        }
    }

    /// <summary>Draws only where bodies are, seen through any matrix.</summary>
    public void DrawShapes(ShaderProgram program, in Matrix4x4 view, List<Body> bodies)
    {
        program.Set("view", view);
        foreach (var body in bodies)
            if (body.Shape is { } shape) DrawShape(program, body, shape);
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
