namespace Ostrel.Benchmarks;

/// <summary>One file, one question. Implement it anywhere in this project: the program finds it.</summary>
public interface IBenchmark
{
    void Run(Table table);
}
