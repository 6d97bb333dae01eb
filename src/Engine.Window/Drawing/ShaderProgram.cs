/*
 * Builds an OpenGL program from two embedded shader texts and sets its uniforms. The constructor
 * has Compile fetch each text through Read, which resolves includes, then links both; a failure at
 * any step throws with the file names or the driver's log. Afterwards Use must come before Set,
 * because OpenGL writes uniforms to the program in use, whereas Place looks names up in this one.
 */
using System.Reflection;

namespace Ostrel.Engine.Window.Drawing;

/// <summary>
/// A vertex and a fragment shader, named after their files in this project. A line <c>#include "NAME"</c> stands for the
/// text of another such file. Values reach the program in use.
/// </summary>
public sealed unsafe class ShaderProgram : IDisposable
{
    private readonly GL _gl;
    private readonly uint _id;
    /// <summary>
    /// Locations stay fixed once a program is linked, so each name is asked for only once.
    /// </summary>
    private readonly Dictionary<string, int> _places = [];

    /// <summary>With one name only, the pair is NAME.vert and NAME.frag.</summary>
    public ShaderProgram(GL gl, string vertexFile, string? fragmentFile = null)
    {
        (_gl, _id) = (gl, gl.CreateProgram());
        if (fragmentFile is null) (vertexFile, fragmentFile) = ($"{vertexFile}.vert", $"{vertexFile}.frag");
        uint vertex = Compile(ShaderType.VertexShader, vertexFile), fragment = Compile(ShaderType.FragmentShader, fragmentFile);
        gl.AttachShader(_id, vertex);
        gl.AttachShader(_id, fragment);
        gl.LinkProgram(_id);
        // An attached shader is only marked here; OpenGL frees it when the program goes.
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        if (gl.GetProgram(_id, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"{vertexFile} and {fragmentFile} don't fit: {gl.GetProgramInfoLog(_id)}");
    }

    public void Use() => _gl.UseProgram(_id);

    public void Set(string name, int value) => _gl.Uniform1(Place(name), value);
    public void Set(string name, float value) => _gl.Uniform1(Place(name), value);
    public void Set(string name, Vector2 value) => _gl.Uniform2(Place(name), value);
    public void Set(string name, Vector3 value) => _gl.Uniform3(Place(name), value);
    public void Set(string name, Vector4 value) => _gl.Uniform4(Place(name), value);
    /// <summary>The rows of System.Numerics are the columns of GLSL, so the shader writes "matrix * point".</summary>
    public void Set(string name, in Matrix4x4 value) { fixed (Matrix4x4* first = &value) _gl.UniformMatrix4(Place(name), 1, false, (float*)first); }
    /// <summary>
    /// The length of the span is the number of array elements written, beginning at the place of
    /// the name.
    /// </summary>
    public void Set(string name, ReadOnlySpan<Vector3> values) { fixed (Vector3* first = values) _gl.Uniform3(Place(name), (uint)values.Length, (float*)first); }
    public void Set(string name, ReadOnlySpan<Vector4> values) { fixed (Vector4* first = values) _gl.Uniform4(Place(name), (uint)values.Length, (float*)first); }

    public void Dispose() => _gl.DeleteProgram(_id);

    /// <summary>
    /// A name the linked program doesn't use gives -1, which is remembered too; OpenGL silently
    /// ignores values set there, so a misspelt name raises no error.
    /// </summary>
    private int Place(string name) => _places.TryGetValue(name, out var place) ? place : _places[name] = _gl.GetUniformLocation(_id, name);

    private uint Compile(ShaderType type, string file)
    {
        var shader = _gl.CreateShader(type);
        _gl.ShaderSource(shader, Read(file));
        _gl.CompileShader(shader);
        return _gl.GetShader(shader, ShaderParameterName.CompileStatus) != 0 ? shader
            : throw new InvalidOperationException($"{file}: {_gl.GetShaderInfoLog(shader)}");
    }

    private static string Read(string file)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(file) ?? throw new FileNotFoundException($"There is no shader {file}.");
        using var reader = new StreamReader(stream);
        // Works recursively, so included files may include others. The name is what stands between
        // the first two quotes: #include "a.glsl" splits into three pieces, of which the second is
        // a.glsl. The directive must start its line, as an indented one would reach the compiler
        // unchanged.
        return string.Join('\n', reader.ReadToEnd().Split('\n').Select(line => line.StartsWith("#include") ? Read(line.Split('"')[1]) : line));
    }
}
